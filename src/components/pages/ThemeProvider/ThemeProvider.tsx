import type { ReactNode } from 'react';
import { useColorScheme } from 'react-native';
import { useSelector } from 'react-redux';

import { sharedSettingsHandler } from '#/state/account/sharedSettingsHandler';
import type { StoreState } from '#/state/framework';
import { THEME_CONTEXT_VALUES, ThemeContext } from '#/theme';

const getThemeSetting = (state: StoreState) => sharedSettingsHandler.selector(state).theme;

/** Draws everything in the theme that the investor chose, which is the phone's own unless told otherwise. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const setting = useSelector(getThemeSetting);
  const ofPhone = useColorScheme() === 'dark' ? 'dark' : 'light';
  // What was kept on the phone may be of another version of the app.
  const theme = setting === 'light' || setting === 'dark' ? setting : ofPhone;
  return <ThemeContext value={THEME_CONTEXT_VALUES[theme]}>{children}</ThemeContext>;
}
