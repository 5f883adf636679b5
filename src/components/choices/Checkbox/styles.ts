import {
  COLOR_INPUT_DISABLED_BORDER__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

/** The border and the bar of a box that isn't ticked. They are fainter than those of a ticked one in both themes. */
export const COLOR_UNTICKED__THEMED = COLOR_INPUT_DISABLED_BORDER__THEMED;

export const styleBuilder = createStyleBuilder({
  box: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 5,
    borderColor: COLOR_UNTICKED__THEMED,
  },
  box__tick: { borderColor: COLOR_PRIMARY__THEMED },
  box__square: { borderColor: COLOR_TITLE_ACTIVE__THEMED },
  box__withLabel: { marginRight: 10 },
  box__disabled: { opacity: 0.5 },
  square: { width: 12, height: 12, borderRadius: 3, backgroundColor: COLOR_PRIMARY__THEMED },
});
