import { ROOM_FOR_TAILS } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BODY,
  COLOR_ERROR,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_GREY_DARK,
  COLOR_GREY_DARK__THEMED,
  COLOR_INPUT__THEMED,
  COLOR_INPUT_DISABLED__THEMED,
  COLOR_INPUT_DISABLED_BORDER__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

/** Colours of a disabled input, which must stay readable: the phone number is shown in one during the sign-in. */
const disabled = { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY_DARK } };

/** Height of an input's box at the phone's usual font size. */
export const BOX_HEIGHT = 52;

/** The space below a field. Beside something else, it would push the field's box above the middle of their row. */
export const BELOW_FIELD = 16;

export const boxStyleBuilder = createStyleBuilder({
  control: { marginBottom: BELOW_FIELD },
  box: {
    minWidth: 72,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLOR_INPUT__THEMED,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  box__white: {
    backgroundColor: COLOR_OFF_WHITE__THEMED,
    '@theme(dark)': { borderColor: COLOR_BODY },
  },
  box__focused: { borderColor: COLOR_PRIMARY },
  box__invalid: { borderBottomColor: COLOR_ERROR },
  box__focusedInvalid: { borderColor: COLOR_ERROR },
  box__disabled: {
    backgroundColor: COLOR_INPUT_DISABLED__THEMED,
    borderColor: COLOR_INPUT_DISABLED_BORDER__THEMED,
  },
  footer: { marginTop: 4, marginHorizontal: 14, gap: 4 },
  error: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_XSMALL,
    color: COLOR_ERROR_TEXT__THEMED,
  },
});

export const styleBuilder = createStyleBuilder({
  left: { marginRight: 8 },
  right: { flexDirection: 'row', alignItems: 'center', gap: 8, marginLeft: 8 },
  column: { flex: 1 },
  // iPhones draw a field's text below the middle of its line.
  column__ios: { marginTop: -5 },
  // Lets label and value reach into the box's padding. Otherwise the box would be higher without a value than with one.
  column__labelled: { marginTop: -4, marginBottom: -4 },
  valueLine: { flexDirection: 'row', alignItems: 'center' },
  valueLine__centered: { justifyContent: 'center' },
  postfix: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_GREY_DARK__THEMED,
  },
  postfix__disabled: disabled,
  postfix__inline: { marginLeft: 3, lineHeight: 20 },
});

export const labelStyleBuilder = createStyleBuilder({
  label: {
    ...buildDefaultFontStyle('300'),
    ...ROOM_FOR_TAILS,
    fontSize: FONT_SIZE_XSMALL,
    lineHeight: 14,
    color: COLOR_GREY_DARK__THEMED,
  },
  label__resting: {
    marginTop: 9 + ROOM_FOR_TAILS.marginVertical,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: 20,
  },
  label__white: { color: COLOR_TITLE_ACTIVE__THEMED },
  label__invalid: { color: COLOR_ERROR_TEXT__THEMED },
  label__disabled: disabled,
  label__centered: { textAlign: 'center' },
});

export const valueStyleBuilder = createStyleBuilder({
  wide: { flex: 1 },
  hugging: { flexShrink: 1 },
  // Lets the box around a disabled field get the presses, which phones would otherwise give to the field.
  untouchable: { pointerEvents: 'none' },
  value: {
    ...buildDefaultFontStyle('300'),
    minHeight: 22,
    padding: 0,
    // Removes the frame that browsers draw around a focused field.
    outlineStyle: 'solid',
    outlineWidth: 0,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: 20,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  value__bold: { ...buildDefaultFontStyle('500'), fontSize: FONT_SIZE_NORMAL },
  value__disabled: disabled,
  value__centered: { textAlign: 'center' },
  value__collapsed: { minHeight: 9, height: 9, lineHeight: 7 },
  placeholder: { color: COLOR_GREY_DARK__THEMED },
  // An invisible copy of the text, with room for the caret. The field lies over it and so gets the width of its text,
  // which it can't take by itself.
  measure: { paddingRight: 2, opacity: 0 },
  overMeasure: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 },
});
