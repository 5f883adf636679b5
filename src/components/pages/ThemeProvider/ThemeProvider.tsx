import type { ReactNode } from 'react';
import { useColorScheme } from 'react-native';
import { useSelector } from 'react-redux';

import { sharedSettingsHandler } from '#/state/account/sharedSettingsHandler';
import type { StoreState } from '#/state/framework';
import { THEME_CONTEXT_VALUES, ThemeContext } from '#/theme';

const getThemeSetting = (state: StoreState) => sharedSettingsHandler.selector(state).theme;

/** Draws the app in the theme that the investor has chosen, or else in the phone's own. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const setting = useSelector(getThemeSetting);
  const ofPhone = useColorScheme() === 'dark' ? 'dark' : 'light';
  // The stored setting may come from another version of the app, and have a value that this one doesn't know.
  const theme = setting === 'light' || setting === 'dark' ? setting : ofPhone;
  return <ThemeContext value={THEME_CONTEXT_VALUES[theme]}>{children}</ThemeContext>;
}
