type Theme = typeof import('./');

/** Loads the theme on a phone with a screen of the given width. */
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
  [320, { isThin: true, isSmall: true, isExtraSmall: true }],
  [330, { isThin: true, isSmall: true, isExtraSmall: false }],
  [360, { isThin: true, isSmall: true, isExtraSmall: false }],
  [361, { isThin: true, isSmall: false, isExtraSmall: false }],
  [380, { isThin: true, isSmall: false, isExtraSmall: false }],
  [381, { isThin: false, isSmall: false, isExtraSmall: false }],
])('sizes and styles suit a screen that is %i wide', (width, { isThin, isSmall, isExtraSmall }) => {
  const theme = loadThemeOn(width);
  expect(theme.IS_THIN_SCREEN).toBe(isThin);
  expect(theme.IS_SMALL_SCREEN).toBe(isSmall);
  expect(theme.IS_EXTRA_SMALL_SCREEN).toBe(isExtraSmall);
  expect(theme.FONT_SIZE_SMALL).toBe(isSmall ? 12 : 14);
  expect(theme.PADDING_DEFAULT).toBe(isSmall ? 5 : 10);

  const { light, dark } = theme.createStyleBuilder({
    picture: {
      '@screen(normal)': { aspectRatio: 1 },
      '@screen(small)': { aspectRatio: 2 },
      '@screen(extra-small)': { aspectRatio: 3 },
    },
  });
  const aspectRatio = isExtraSmall ? 3 : isSmall ? 2 : 1;
  expect(light.picture).toEqual({ aspectRatio });
  expect(dark.picture).toEqual({ aspectRatio });
});
