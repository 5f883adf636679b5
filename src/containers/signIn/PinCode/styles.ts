import { Dimensions } from 'react-native';

import { textScaleOf } from '#/platform/textScale';
import {
  buildDefaultFontStyle,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PIN_CODE_DOTS__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

/** On short phones the keys are smaller, so that the whole pad stays in sight. */
const screen = Dimensions.get('screen');
const isShort = screen.height < (textScaleOf(screen) > 1 ? 700 : 660);

export const KEY_SIZE = isShort ? 58 : 80;
const KEY_MARGIN = isShort ? 6 : 9;
const DOT_SIZE = 16;

/** How far the phone's font size may enlarge the texts around the keys. Beyond that, they would cover each other. */
export const MAX_PAD_FONT_SCALE = 1.25;

const text = { textAlign: 'center' as const, color: COLOR_TITLE_ACTIVE__THEMED };
const message = { ...text, ...buildDefaultFontStyle('300'), color: COLOR_ERROR_TEXT__THEMED };

export const styleBuilder = createStyleBuilder({
  pad: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  failure: { rowGap: 20, paddingHorizontal: 20 },
  failureTexts: { rowGap: 10 },
  label: { ...text, ...buildDefaultFontStyle('300'), fontSize: FONT_SIZE_NORMAL },
  messages: { height: 60, justifyContent: 'center', paddingHorizontal: 20 },
  message: { ...message, fontSize: FONT_SIZE_SMALL },
  locked: { ...message, fontSize: FONT_SIZE_LARGE },

  dots: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: 100,
    marginVertical: isShort ? 10 : 16,
  },
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: COLOR_PIN_CODE_DOTS__THEMED,
  },

  row: { flexDirection: 'row', justifyContent: 'center' },
  key: {
    width: KEY_SIZE,
    height: KEY_SIZE,
    margin: KEY_MARGIN,
    borderRadius: KEY_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  key__hidden: { opacity: 0 },
  keyText: { ...text, ...buildDefaultFontStyle('600'), fontSize: 24 },
  keyText__pressed: { color: COLOR_OFF_WHITE__THEMED },
});
