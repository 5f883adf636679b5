/** Layers of the windows that ask for an SMS code or the PIN. They lie above all other windows, whose layer is 0. */
export const SMS_CODE_APPROVE_MODAL_ZINDEX = 1000;
export const PIN_CODE_MODAL_ZINDEX = 900;
