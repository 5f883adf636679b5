import { act, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text, useColorScheme, type ColorSchemeName } from 'react-native';
import { Provider } from 'react-redux';

import { sharedSettingsHandler, type SharedSettings } from '#/state/account/sharedSettingsHandler';
import { COLOR_TITLE_ACTIVE__THEMED, createStyleBuilder, useThemeContext } from '#/theme';
import { startStore } from '#test/testStore';

import { ThemeProvider } from './ThemeProvider';

const styleBuilder = createStyleBuilder({ title: { color: COLOR_TITLE_ACTIVE__THEMED } });

const countDraw = jest.fn();

function Title() {
  useEffect(() => countDraw());
  return <Text style={styleBuilder.use().title}>{useThemeContext().theme}</Text>;
}

const title = <Title />;

const setPhone = (scheme: ColorSchemeName) => jest.mocked(useColorScheme).mockReturnValue(scheme);

async function open() {
  const { store } = await startStore({ PREFIX: 'tested' });
  const app = () => (
    <Provider store={store}>
      <ThemeProvider>{title}</ThemeProvider>
    </Provider>
  );
  countDraw.mockClear();
  const { rerender } = render(app());
  return {
    choose: (theme: SharedSettings['theme']) =>
      act(() => void store.dispatch(sharedSettingsHandler.update({ theme }))),
    redraw: () => rerender(app()),
  };
}

it.each([
  [undefined, 'dark', 'dark'],
  ['system', 'dark', 'dark'],
  ['system', 'light', 'light'],
  ['system', 'unspecified', 'light'],
  ['light', 'dark', 'light'],
  ['dark', 'light', 'dark'],
  ['sepia' as 'system', 'dark', 'dark'],
] as const)(
  'the setting "%s" on a "%s" phone gives the %s theme',
  async (setting, phone, theme) => {
    setPhone(phone);
    const { choose } = await open();
    choose(setting);
    expect(screen.getByText(theme)).toHaveStyle(styleBuilder[theme].title);
  },
);

it('redraws a component once when the theme changes, and not when only the setting does', async () => {
  setPhone('light');
  const { choose, redraw } = await open();
  choose('light');
  choose('system');
  expect(countDraw).toHaveBeenCalledTimes(1);
  choose('dark');
  expect(countDraw).toHaveBeenCalledTimes(2);
  choose('system');
  expect(countDraw).toHaveBeenCalledTimes(3);
  setPhone('dark');
  redraw();
  expect(countDraw).toHaveBeenCalledTimes(4);
  screen.getByText('dark');
});
