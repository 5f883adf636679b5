import {
  buildDefaultFontStyle,
  COLOR_INPUT__THEMED,
  COLOR_INPUT_DISABLED_DARK,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

import { TABLE_CELL_TITLE_WIDTH, TABLE_CELL_VALUE_WIDTH } from './tariffConfiguration';

// Heights of the rows with letters of the usual size.
export const HEADER_HEIGHT = 41;
export const CELL_HEIGHT = 70;
export const CONNECT_HEIGHT = 50;

const TITLE_PADDING = 8;
/** The width of a feature's title. */
export const TITLE_WIDTH = TABLE_CELL_TITLE_WIDTH - 2 * TITLE_PADDING;

const MARGIN = 12;
const RADIUS = 12;

export const styleBuilder = createStyleBuilder({
  table: {
    flexDirection: 'row',
    margin: MARGIN,
    marginBottom: 0,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
    overflow: 'hidden',
  },
  table__whole: { marginBottom: MARGIN, borderRadius: RADIUS },
  titles: { width: TABLE_CELL_TITLE_WIDTH },
  column: { width: TABLE_CELL_VALUE_WIDTH },

  row: { flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  row__even: {
    backgroundColor: COLOR_OFF_WHITE,
    '@theme(dark)': { backgroundColor: COLOR_INPUT_DISABLED_DARK },
  },
  row__odd: { backgroundColor: COLOR_INPUT__THEMED },

  header: { flexWrap: 'wrap', alignContent: 'center', justifyContent: 'center', columnGap: 6 },
  header_name: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_OFF_WHITE,
  },
  badge: { paddingHorizontal: 4, borderWidth: 1, borderRadius: 4, borderColor: COLOR_OFF_WHITE },
  badge_text: {
    ...buildDefaultFontStyle('400'),
    fontSize: 10,
    lineHeight: 13,
    color: COLOR_OFF_WHITE,
  },

  titleCell: {
    flexDirection: 'column',
    alignItems: 'stretch',
    justifyContent: 'center',
    paddingHorizontal: TITLE_PADDING,
  },
  title: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_XSMALL,
    lineHeight: FONT_SIZE_XSMALL * 1.25,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  cell: { flexDirection: 'column', justifyContent: 'center', paddingHorizontal: 6 },
  value: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_SMALL,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  value_description: {
    ...buildDefaultFontStyle('300'),
    fontSize: 11,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  terms: { ...buildDefaultFontStyle('500'), fontSize: FONT_SIZE_SMALL },
  terms_bar: { width: 74, height: 1.2 },

  connect: { paddingLeft: MARGIN, backgroundColor: COLOR_INPUT__THEMED },
  connect_row: { paddingLeft: TABLE_CELL_TITLE_WIDTH },
  connect_title: { position: 'absolute', left: 0, width: TABLE_CELL_TITLE_WIDTH },
  strip: { flexDirection: 'row', paddingRight: MARGIN },
  strip_cell: { width: TABLE_CELL_VALUE_WIDTH, paddingHorizontal: 10 },
});
