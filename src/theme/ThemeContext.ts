import { createContext, useContext } from 'react';

import { chooseThemedValue, type Choosable, type Chosen, type ThemeName } from './themedValue';

export type ThemeContextValue = {
  theme: ThemeName;
  /**
   * Picks a themed value for the current theme. It is for what isn't part of a style sheet: colours of native controls,
   * pictures, gradients.
   */
  choose: <const Value extends Choosable>(value: Value) => Chosen<Value>;
};

const contextValueOf = (theme: ThemeName): ThemeContextValue => ({
  theme,
  choose: (value) => chooseThemedValue(value, theme),
});

/** There is only one value for each theme, so that components are drawn again only when the theme changes. */
export const THEME_CONTEXT_VALUES: Readonly<Record<ThemeName, ThemeContextValue>> = {
  light: contextValueOf('light'),
  dark: contextValueOf('dark'),
};

export const ThemeContext = createContext(THEME_CONTEXT_VALUES.light);

export const useThemeContext = () => useContext(ThemeContext);
