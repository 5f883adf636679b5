import { createContext, useContext } from 'react';

import { chooseThemedValue, type Choosable, type Chosen, type ThemeName } from './themedValue';

export type ThemeContextValue = {
  theme: ThemeName;
  /** For what isn't part of a style sheet: colours handed to native controls, pictures, gradients. */
  choose: <const Value extends Choosable>(value: Value) => Chosen<Value>;
};

const contextValueOf = (theme: ThemeName): ThemeContextValue => ({
  theme,
  choose: (value) => chooseThemedValue(value, theme),
});

/** One value for each theme for ever, so that nothing is drawn again unless the theme has changed. */
export const THEME_CONTEXT_VALUES: Readonly<Record<ThemeName, ThemeContextValue>> = {
  light: contextValueOf('light'),
  dark: contextValueOf('dark'),
};

export const ThemeContext = createContext(THEME_CONTEXT_VALUES.light);

export const useThemeContext = () => useContext(ThemeContext);
