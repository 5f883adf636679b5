import { useLog } from '#test/testStore';

import { chooseThemedValue, ThemedStyleValue, type Choosable } from './themedValue';

const log = useLog();

const COLOR = new ThemedStyleValue({ light: 'white', dark: 'black' });
const PICTURE = new ThemedStyleValue({ light: { uri: 'day' }, dark: { uri: 'night' } });

it.each<[string, Choosable, unknown]>([
  ['resolves a themed value', COLOR, 'black'],
  ['resolves each element of a list', [COLOR, PICTURE, null], ['black', { uri: 'night' }, null]],
  [
    'picks from a record of both themes, and resolves that no further',
    { light: 'white', dark: COLOR },
    COLOR,
  ],
  ['keeps null as it is', null, null],
  ['keeps an empty text as it is', '', ''],
])('for the dark theme, it %s', (_name, value, chosen) => {
  expect(chooseThemedValue(value, 'dark')).toEqual(chosen);
  expect(log).toEqual([]);
});

it('leaves a plain value as it is, and logs a warning', () => {
  expect(chooseThemedValue('#FFFFFF' as never, 'dark')).toBe('#FFFFFF');
  expect(log).toEqual([
    {
      level: 'warning',
      message: '[chooseThemedValue] Can not transform values=#FFFFFF',
      details: [],
    },
  ]);
});
