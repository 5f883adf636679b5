type Theme = typeof import('./');

/** The theme as it loads on a phone whose screen is that wide. */
function loadThemeOn(width: number): Theme {
  let theme: Theme | undefined;
  jest.isolateModules(() => {
    const { Dimensions } = require('react-native') as typeof import('react-native');
    jest
      .spyOn(Dimensions, 'get')
      .mockImplementation((of) => ({ width: of === 'screen' ? width : 1, height: 1 }) as never);
    theme = require('./') as Theme;
  });
  return theme!;
}

it.each([
  [320, 'thin small extra-small', 12, 5, 'extra-small'],
  [330, 'thin small', 12, 5, 'small'],
  [360, 'thin small', 12, 5, 'small'],
  [361, 'thin', 14, 10, 'normal'],
  [380, 'thin', 14, 10, 'normal'],
  [381, '', 14, 10, 'normal'],
])('a screen %i wide is %j', (width, flags, fontSize, padding, screen) => {
  const theme = loadThemeOn(width);
  const found = [
    theme.IS_THIN_SCREEN && 'thin',
    theme.IS_SMALL_SCREEN && 'small',
    theme.IS_EXTRA_SMALL_SCREEN && 'extra-small',
  ];
  expect(found.filter(Boolean).join(' ')).toBe(flags);
  expect([theme.FONT_SIZE_SMALL, theme.PADDING_DEFAULT]).toEqual([fontSize, padding]);

  const { light, dark } = theme.createStyleBuilder({
    picture: {
      '@screen(normal)': { aspectRatio: 1 },
      '@screen(small)': { aspectRatio: 2 },
      '@screen(extra-small)': { aspectRatio: 3 },
    },
  });
  const aspectRatio = ['normal', 'small', 'extra-small'].indexOf(screen) + 1;
  expect([light.picture, dark.picture]).toEqual([{ aspectRatio }, { aspectRatio }]);
});
