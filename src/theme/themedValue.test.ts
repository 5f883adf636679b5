import { useLog } from '#test/testStore';

import { chooseThemedValue, ThemedStyleValue, type Choosable } from './themedValue';

const log = useLog();

const COLOR = new ThemedStyleValue({ light: 'white', dark: 'black' });
const PICTURE = new ThemedStyleValue({ light: { uri: 'day' }, dark: { uri: 'night' } });

it.each<[Choosable, unknown]>([
  [COLOR, 'black'],
  [
    [COLOR, PICTURE, null],
    ['black', { uri: 'night' }, null],
  ],
  [{ light: 'white', dark: COLOR }, COLOR],
  [null, null],
  ['', ''],
])('%j in the dark is %j', (value, chosen) => {
  expect(chooseThemedValue(value, 'dark')).toEqual(chosen);
  expect(log).toEqual([]);
});

it('leaves a plain value as it is, and tells of it', () => {
  expect(chooseThemedValue('#FFFFFF' as never, 'dark')).toBe('#FFFFFF');
  expect(log).toEqual([
    {
      level: 'warning',
      message: '[chooseThemedValue] Can not transform values=#FFFFFF',
      details: [],
    },
  ]);
});
