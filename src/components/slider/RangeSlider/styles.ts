import { StyleSheet } from 'react-native';

import { ROOM_FOR_TAILS } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_INPUT_BACKGROUND,
  COLOR_OFF_WHITE,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_SLIDER_HEADER__DARK,
  COLOR_SLIDER_THUMB_RIM,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

const THUMB_SIZE = 26;
const CORE_SIZE = 18;

/** Width and height of the touch area around a thumb. */
export const TOUCH_SIZE = 44;

const TOUCH_MARGIN = (TOUCH_SIZE - THUMB_SIZE) / 2;

const RAIL_HEIGHT = 1;

const headerText = {
  ...buildDefaultFontStyle('300'),
  ...ROOM_FOR_TAILS,
  // Keeps a text of several lines clear of the thumbs.
  marginVertical: ROOM_FOR_TAILS.marginVertical + 4,
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

export const styleBuilder = createStyleBuilder({
  slider: { width: '95%', alignSelf: 'center', flexGrow: 1, marginBottom: 30 },
  header: {
    minHeight: 48,
    justifyContent: 'center',
    // The thumbs lie over the header's lower edge.
    marginBottom: -12,
    borderRadius: 12,
    backgroundColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': {
      backgroundColor: COLOR_SLIDER_HEADER__DARK,
      borderWidth: 1,
      borderColor: COLOR_BODY,
    },
  },
  header_row: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 10,
    paddingHorizontal: 15,
    paddingTop: 12,
    paddingBottom: 8,
  },
  // If a long value in large letters leaves the label less than 30% of the row, or less than its longest word needs, the
  // value moves below the label.
  label: { ...headerText, flexGrow: 1, flexShrink: 1, flexBasis: '30%' },
  value: headerText,
  value__beside_label: { ...buildDefaultFontStyle('500'), marginLeft: 'auto' },

  float: {
    alignItems: 'center',
    padding: 8,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
    borderWidth: 1,
    borderColor: COLOR_PRIMARY__THEMED,
    borderRadius: 4,
  },
  float_text: {
    ...buildDefaultFontStyle('400'),
    fontSize: 16,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});

const rail = {
  width: '100%',
  height: RAIL_HEIGHT,
  borderBottomLeftRadius: 2,
  borderBottomRightRadius: 2,
} as const;

export const partStyleBuilder = createStyleBuilder({
  thumb: {
    width: THUMB_SIZE,
    height: THUMB_SIZE,
    borderRadius: THUMB_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_SLIDER_THUMB_RIM,
  },
  thumb__disabled: { backgroundColor: 'transparent' },
  core: {
    width: CORE_SIZE,
    height: CORE_SIZE,
    borderRadius: CORE_SIZE / 2,
    borderWidth: 3.5,
    borderColor: COLOR_PRIMARY__THEMED,
    backgroundColor: COLOR_OFF_WHITE,
  },
  core__disabled: {
    borderColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': { borderColor: COLOR_BODY, backgroundColor: COLOR_GREY_DARK },
  },
  rail: {
    ...rail,
    backgroundColor: COLOR_GREY_DARK,
    '@theme(dark)': { backgroundColor: COLOR_BODY },
  },
  rail__selected: { ...rail, backgroundColor: COLOR_PRIMARY__THEMED },
  rail__disabled: {
    ...rail,
    backgroundColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': { backgroundColor: COLOR_BODY },
  },
  notch: {
    width: 8,
    height: 8,
    // Covers a part of the border of the label above it.
    marginTop: -1,
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderTopWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: COLOR_PRIMARY__THEMED,
  },
});

export const viewStyles = StyleSheet.create({
  // Contains the touch areas of the thumbs. The negative margin makes it take no more room than the thumbs themselves.
  root: { height: TOUCH_SIZE, margin: -TOUCH_MARGIN, paddingHorizontal: TOUCH_SIZE / 2 },
  // Lies close to the header's lower edge.
  rail: { height: TOUCH_SIZE, paddingTop: TOUCH_SIZE / 2 - RAIL_HEIGHT },
  layer: { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 },
  selected: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: TOUCH_SIZE / 2 - RAIL_HEIGHT,
  },
  touch: {
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    marginLeft: -TOUCH_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // Stands right on the thumb's core. Higher up, it would cover only half of the header's text.
  float: {
    position: 'absolute',
    left: 0,
    bottom: (TOUCH_SIZE + CORE_SIZE) / 2,
    alignItems: 'flex-start',
  },
  notch: { marginLeft: -4 },
});
