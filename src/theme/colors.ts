import { ThemedStyleValue } from './themedValue';

// `X__DARK` is the dark theme's own colour, for "@theme(dark)" blocks; `X_DARK` is a darker shade in both themes.
// Colours with six digits must keep that form, because screens append two digits for the opacity.

export const COLOR_BLACK = '#000000';
export const COLOR_TITLE_ACTIVE = '#1E2021';
export const COLOR_BODY = '#64696C';
export const COLOR_GREY_DARK = '#A2A8AD';
export const COLOR_GREY = '#C8CED2';
export const COLOR_GREY_LIGHT = '#D5DADC';
export const COLOR_GREY__DARK = '#262828';
export const COLOR_BACKGROUND = '#F3F4F5';
export const COLOR_BACKGROUND__DARK = '#1E2021';
export const COLOR_INPUT_BACKGROUND = '#EBEEEF';
export const COLOR_INPUT_DISABLED_DARK = '#383A3A';
export const COLOR_OFF_WHITE = '#FFFFFF';
export const COLOR_DELIMITER = '#E9E9E9';
export const COLOR_DELIMITER__DARK = '#3D3F3F';
export const COLOR_UNDERLAY = '#D2E7E1';
export const COLOR_UNDERLAY__DARK = '#1E2021';

export const COLOR_PRIMARY = '#20836D';
export const COLOR_PRIMARY_OPAQUE = '#20836D26';
export const COLOR_PRIMARY_DARK = '#185F4F';
export const COLOR_PRIMARY_LIGHT = '#2BBA9A';
export const COLOR_SECONDARY = '#2CAC8D';
export const COLOR_SECONDARY_LIGHT = '#6CDDC2';
export const COLOR_GREEN_LIGHT = '#97D8CA';

export const COLOR_SUCCESS = '#00BA88';
export const COLOR_SUCCESS__DARK = '#00966D';
export const COLOR_ERROR = '#EB0038';
export const COLOR_ERROR__DARK = '#AC052D';
/** The error colour of texts in the dark theme, where thin letters in the one above could hardly be read. */
export const COLOR_ERROR_TEXT__DARK = '#FF6B85';
export const COLOR_WARNING = '#F2C94C';
export const COLOR_INFO = '#8ACBB0';

export const COLOR_PREMIUM = '#190038';
export const COLOR_PREMIUM__DARK = '#946EC1';
export const COLOR_ULTRA = '#D24D0B';

export const COLOR_ADDITIONAL_BLUE = '#47BED3';
export const COLOR_ADDITIONAL_BLUE_ACCENT = '#00A1BE';
export const COLOR_ADDITIONAL_ORANGE = '#FAA172';

const themed = (light: string, dark: string) => new ThemedStyleValue({ light, dark });

export const COLOR_TITLE_ACTIVE__THEMED = themed(COLOR_TITLE_ACTIVE, COLOR_OFF_WHITE);
export const COLOR_OFF_WHITE__THEMED = themed(COLOR_OFF_WHITE, COLOR_TITLE_ACTIVE);
export const COLOR_BACKGROUND__THEMED = themed(COLOR_BACKGROUND, COLOR_GREY__DARK);
export const COLOR_BACKGROUND_LIGHT__THEMED = themed(COLOR_OFF_WHITE, COLOR_GREY__DARK);
export const COLOR_GREY_DARK__THEMED = themed(COLOR_GREY_DARK, COLOR_OFF_WHITE);
export const COLOR_GREY__THEMED = themed(COLOR_GREY, COLOR_GREY_DARK);
export const COLOR_PRIMARY__THEMED = themed(COLOR_PRIMARY, COLOR_PRIMARY_LIGHT);
export const COLOR_SECONDARY__THEMED = themed(COLOR_SECONDARY, COLOR_SECONDARY_LIGHT);
export const COLOR_ERROR__THEMED = themed(COLOR_ERROR, COLOR_ERROR__DARK);
export const COLOR_ERROR_TEXT__THEMED = themed(COLOR_ERROR, COLOR_ERROR_TEXT__DARK);
export const COLOR_DELIMITER__THEMED = themed(COLOR_DELIMITER, COLOR_DELIMITER__DARK);
export const COLOR_UNDERLAY__THEMED = themed(COLOR_UNDERLAY, COLOR_UNDERLAY__DARK);
export const COLOR_INPUT__THEMED = themed(COLOR_INPUT_BACKGROUND, COLOR_GREY__DARK);
export const COLOR_INPUT_DISABLED__THEMED = themed(
  COLOR_INPUT_BACKGROUND,
  COLOR_INPUT_DISABLED_DARK,
);
export const COLOR_INPUT_DISABLED_BORDER__THEMED = themed(COLOR_GREY_LIGHT, COLOR_BODY);
export const COLOR_PIN_CODE_DOTS__THEMED = themed(COLOR_GREY_LIGHT, COLOR_BODY);
export const COLOR_PREMIUM__THEMED = themed(COLOR_PREMIUM, COLOR_PREMIUM__DARK);
export const COLOR_ULTRA__THEMED = themed(COLOR_ULTRA, COLOR_ULTRA);
export const COLOR_ADDITIONAL_BLUE__THEMED = themed(
  COLOR_ADDITIONAL_BLUE,
  COLOR_ADDITIONAL_BLUE_ACCENT,
);
export const COLOR_LOSS__THEMED = themed('#262726', COLOR_OFF_WHITE);
export const COLOR_INDICATOR__THEMED = themed(COLOR_BLACK, COLOR_OFF_WHITE);

export const CHART_LABEL_COLOR = COLOR_TITLE_ACTIVE;
export const CHART_AXIS_COLOR = COLOR_INPUT_BACKGROUND;
export const CHART_LABEL_COLOR__THEMED = themed(CHART_LABEL_COLOR, COLOR_GREY_LIGHT);
export const CHART_AXIS_COLOR__THEMED = themed(CHART_AXIS_COLOR, COLOR_BODY);
export const CHART_BASE_LINE_COLOR__THEMED = themed(COLOR_BODY, COLOR_BACKGROUND);
