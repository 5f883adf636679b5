// Colours that only one component or a few use. Add new ones at the end.

export const COLOR_PRIMARY_PALE = 'rgba(32, 131, 109, 0.1)';
export const COLOR_BLOCK_SHADOW = 'rgba(17, 17, 17, 0.5)';

export const COLOR_TOAST_WARNING = '#FFBB0B';
export const COLOR_TOAST_DANGER = '#F23C3C';

export const COLOR_SECONDARY_BUTTON__DARK = '#3C3F41';

export const COLOR_FEATURE_CARD = '#F0F5FA';
/** The shadow of a white card. Other cards use their own colour, but a white shadow couldn't be seen. */
export const COLOR_WHITE_CARD_SHADOW = '#97ADB0';

export const COLOR_PAGE__DARK = '#2E3032';
export const COLOR_CONTAINER_BORDER = '#DFE6E3';

export const COLOR_WHITE_TRANSLUCENT = 'rgba(255, 255, 255, 0.25)';
export const COLOR_POPUP_BACKDROP = 'rgba(0, 0, 0, 0.8)';
export const COLOR_WELCOME_CLOSE = '#C3CDCA';

export const COLOR_GHOST_SHADE = 'rgba(43, 186, 154, 0.3)';

export const COLOR_SWITCH__DARK = '#222323';
export const COLOR_DATE_BEING_PICKED = 'blue';

export const COLOR_SLIDER_THUMB_RIM = 'rgba(32, 131, 109, 0.2)';
export const COLOR_SLIDER_HEADER__DARK = '#222323';

export const COLOR_ACCOUNT__DARK = '#222323';

export const COLOR_CHEVRON = '#C4C4C4';
export const COLOR_STRIPE = '#FFFFFF33';
export const COLOR_SHARES_TRACK = '#F1F1F1';
export const COLOR_SHARES_TOTAL = '#A6A6A6';

export const COLOR_FILE__DARK = '#262628';
export const COLOR_FILE_BORDER__DARK = '#7E7E7E';
export const COLOR_FILE_SHADOW = 'rgba(17, 17, 17, 0.3)';
export const COLOR_PDF = '#FA4E4E';
export const COLOR_PDF_FOLD = '#FDB8B8';
export const COLOR_EXCEL = '#32BD7A';
export const COLOR_EXCEL_FOLD = '#EBFFEC';

export const COLOR_DOCUMENT_DETAIL = '#00AA85';

/** A rate that the platform has replaced by a better one, on a page and on a coloured card. */
export const COLOR_FORMER_RATE = '#B4B4B4';
export const COLOR_FORMER_RATE_WHITE = '#FFFFFFD0';

/** Of remarks at the edge of the menu, in both themes. */
export const COLOR_NOTE = '#7A7A7A';

/** Texts in the colours of the tariffs. The colours themselves could hardly be read in the dark theme. */
export const COLOR_PREMIUM_TEXT__DARK = '#B79BDD';
export const COLOR_ULTRA_TEXT__DARK = '#F78A57';
