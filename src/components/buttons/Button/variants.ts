import type { ViewStyle } from 'react-native';

import {
  COLOR_BODY,
  COLOR_ERROR,
  COLOR_ERROR__DARK,
  COLOR_ERROR_TEXT__DARK,
  COLOR_GRADIENT_ACCENT,
  COLOR_GRADIENT_MAIN,
  COLOR_GRADIENT_PIN,
  COLOR_GRADIENT_PIN_DELETE,
  COLOR_GRADIENT_PIN_FACE_ID,
  COLOR_GRADIENT_SECONDARY,
  COLOR_GREY__DARK,
  COLOR_GREY_DARK,
  COLOR_INPUT_BACKGROUND,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_PRIMARY__THEMED,
  COLOR_PRIMARY_LIGHT,
  COLOR_PRIMARY_OPAQUE,
  COLOR_SECONDARY_BUTTON__DARK,
  COLOR_SUCCESS,
  COLOR_SUCCESS__DARK,
  COLOR_TITLE_ACTIVE,
  type ColorGradient,
  type ThemeName,
} from '#/theme';

type State = { theme: ThemeName; outlined?: boolean; disabled?: boolean };

type VariantStyles = { container?: ViewStyle; text: { color: string } };

type BuildStyles = (state: State) => VariantStyles;

/** `outline` is the colour of border and caption while `outlined`. Without it, that is the background's colour. */
type Colors = { background: string; caption: string; outline?: string };

const opacityOf = (disabled = false) => ({ opacity: disabled ? 0.5 : 1 });

/** Builds the styles of a button from its colours in both themes. A disabled button is filled even if `outlined`. */
const filled =
  (light: Colors, dark: Colors = light): BuildStyles =>
  ({ theme, outlined = false, disabled = false }) => {
    const { background, caption, outline = background } = theme === 'dark' ? dark : light;
    const isOutline = outlined && !disabled;
    return {
      container: {
        backgroundColor: isOutline ? 'transparent' : background,
        borderColor: disabled ? 'transparent' : isOutline ? outline : background,
        ...opacityOf(disabled),
      },
      text: { color: isOutline ? outline : caption },
    };
  };

const green = { background: COLOR_PRIMARY, caption: COLOR_OFF_WHITE };
const greenOnDark = { ...green, outline: COLOR_PRIMARY_LIGHT };
const pale = { background: COLOR_INPUT_BACKGROUND, caption: COLOR_BODY, outline: COLOR_BODY };

export const buildDefaultButtonStyles = filled(green, greenOnDark);

export const buildPrimaryButtonStyles = filled(
  { background: COLOR_TITLE_ACTIVE, caption: COLOR_OFF_WHITE },
  greenOnDark,
);

export const buildSecondaryButtonStyles = filled(pale, {
  background: COLOR_SECONDARY_BUTTON__DARK,
  caption: COLOR_GREY_DARK,
  outline: COLOR_GREY_DARK,
});

export const buildGreyDarkButtonStyles = filled(pale, {
  background: COLOR_GREY__DARK,
  caption: COLOR_OFF_WHITE,
  outline: COLOR_OFF_WHITE,
});

export const buildErrorButtonStyles = filled(
  { background: COLOR_ERROR, caption: COLOR_OFF_WHITE },
  { background: COLOR_ERROR__DARK, caption: COLOR_OFF_WHITE, outline: COLOR_ERROR_TEXT__DARK },
);

export const buildSuccessButtonStyles = filled(
  { background: COLOR_SUCCESS, caption: COLOR_OFF_WHITE },
  { background: COLOR_SUCCESS__DARK, caption: COLOR_OFF_WHITE, outline: COLOR_SUCCESS },
);

export const buildAlternativeButtonStyles: BuildStyles = ({ theme, outlined, disabled }) => ({
  container: {
    backgroundColor: COLOR_PRIMARY_OPAQUE,
    borderColor: outlined ? COLOR_PRIMARY__THEMED.get(theme) : 'transparent',
    ...opacityOf(disabled),
  },
  text: { color: COLOR_PRIMARY__THEMED.get(theme) },
});

/** For buttons drawn over a gradient. They have no border, because browsers repeat the gradient under a border. */
export const buildTransparentButtonStyles: BuildStyles = ({ disabled }) => ({
  container: {
    backgroundColor: 'transparent',
    borderWidth: 0,
    ...opacityOf(disabled),
  },
  text: { color: COLOR_OFF_WHITE },
});

const buildLinkButtonStyles: BuildStyles = ({ theme }) => ({
  text: { color: COLOR_PRIMARY__THEMED.get(theme) },
});

const GRADIENTS = {
  gradient_main: COLOR_GRADIENT_MAIN,
  gradient_secondary: COLOR_GRADIENT_SECONDARY,
  gradient_accent: COLOR_GRADIENT_ACCENT,
  gradient_pin: COLOR_GRADIENT_PIN,
  gradient_pin_delete: COLOR_GRADIENT_PIN_DELETE,
  gradient_pin_face_id: COLOR_GRADIENT_PIN_FACE_ID,
} satisfies Record<string, ColorGradient>;

const BUILDERS = {
  default: buildDefaultButtonStyles,
  primary: buildPrimaryButtonStyles,
  secondary: buildSecondaryButtonStyles,
  grey_dark: buildGreyDarkButtonStyles,
  error: buildErrorButtonStyles,
  success: buildSuccessButtonStyles,
  alternative: buildAlternativeButtonStyles,
  link: buildLinkButtonStyles,
} satisfies Record<string, BuildStyles>;

export type ButtonVariant = keyof typeof BUILDERS | keyof typeof GRADIENTS;

const isGradient = (type: ButtonVariant): type is keyof typeof GRADIENTS => type in GRADIENTS;

export const getButtonGradient = (type: ButtonVariant): ColorGradient | undefined =>
  isGradient(type) ? GRADIENTS[type] : undefined;

export function getButtonVariantStyles(type: ButtonVariant, state: State): VariantStyles {
  const build = isGradient(type) ? buildTransparentButtonStyles : BUILDERS[type];
  return (build ?? buildDefaultButtonStyles)(state);
}
