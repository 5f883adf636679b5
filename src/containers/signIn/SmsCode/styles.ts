import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_ERROR,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_GREY__THEMED,
  COLOR_PRIMARY,
  COLOR_PRIMARY_LIGHT,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  phone: { color: COLOR_PRIMARY_LIGHT },

  slots: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  slot: {
    // On the narrowest phones the slots shrink, because four of them wouldn't fit into the window.
    flexShrink: 1,
    width: 64,
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLOR_GREY__THEMED,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
  slot__default: {},
  slot__error: { borderColor: COLOR_ERROR },
  slot__success: { borderColor: COLOR_PRIMARY },
  character: {
    ...buildDefaultFontStyle('600'),
    fontSize: 24,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  character__error: { color: COLOR_ERROR_TEXT__THEMED },
  caret: { width: 1, height: 26, backgroundColor: COLOR_TITLE_ACTIVE__THEMED },

  // The invisible field lies at the lower edge of the slots. Phones move a field above the keyboard, and so also the
  // slots.
  hiddenField: { position: 'absolute', bottom: 0, width: 1, height: 1, opacity: 0.001 },
});
