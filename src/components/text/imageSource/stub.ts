import { ThemedStyleValue, useThemeContext } from '#/theme';

/** The app's logo, shown for a company without a picture. */
export const themedStub = new ThemedStyleValue<number>({
  light: require('#/img/mock/logo-tolvaro-light.png'),
  dark: require('#/img/mock/logo-tolvaro-dark.png'),
});

export const useStub = () => useThemeContext().choose(themedStub);
