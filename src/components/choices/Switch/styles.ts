/*
 * Styles a switch as a rounded track with a round knob, where the `__on` and `__disabled` entries
 * override only some properties of the base style they extend.
 */
import {
  COLOR_GREY_LIGHT,
  COLOR_INPUT_BACKGROUND,
  COLOR_INPUT_DISABLED__THEMED,
  COLOR_INPUT_DISABLED_BORDER__THEMED,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_SWITCH__DARK,
  createStyleBuilder,
} from '#/theme';

/**
 * The border takes 1 per side from the track, which leaves 58 by 30 for the knob of 30. Hence
 * `marginLeft: 28` puts the knob at the right end, and a change of any width must change it too.
 */
export const styleBuilder = createStyleBuilder({
  track: {
    width: 60,
    height: 32,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: COLOR_INPUT_DISABLED_BORDER__THEMED,
    backgroundColor: COLOR_INPUT_BACKGROUND,
    '@theme(dark)': { backgroundColor: COLOR_SWITCH__DARK },
  },
  track__on: { borderColor: COLOR_PRIMARY, backgroundColor: COLOR_PRIMARY },
  track__disabled: {
    borderColor: COLOR_INPUT_DISABLED__THEMED,
    backgroundColor: COLOR_INPUT_DISABLED__THEMED,
  },
  knob: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: COLOR_OFF_WHITE,
  },
  knob__on: { marginLeft: 28 },
  knob__disabled: { backgroundColor: COLOR_GREY_LIGHT },
});
