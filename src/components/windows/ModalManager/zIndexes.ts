/** The windows of the whole app that confirm who holds the phone lie above all others, which have none. */
export const SMS_CODE_APPROVE_MODAL_ZINDEX = 1000;
export const PIN_CODE_MODAL_ZINDEX = 900;
