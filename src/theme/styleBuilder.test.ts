import { useLog } from '#test/testStore';

import { COLOR_OFF_WHITE__THEMED, COLOR_TITLE_ACTIVE } from './colors';
import { createStyleBuilder } from './styleBuilder';

const log = useLog();

it('makes a style sheet for each theme, in which matching blocks override the other properties', () => {
  const { light, dark } = createStyleBuilder({
    card: {
      '@theme(dark)': { opacity: 0.5, margin: undefined, padding: 1 },
      '@orientation(portrait)': { padding: 2 },
      backgroundColor: COLOR_OFF_WHITE__THEMED,
      opacity: 1,
      margin: 10,
      padding: 3,
    },
    onlyDark: { '@theme(dark)': { color: COLOR_TITLE_ACTIVE } },
    noMatchingBlock: { flex: 1, '@theme(Dark)': { flex: 2 }, '@platform(ios)': { flex: 3 } },
  });
  expect(light).toEqual({
    card: { backgroundColor: '#FFFFFF', opacity: 1, margin: 10, padding: 2 },
    onlyDark: {},
    noMatchingBlock: { flex: 1 },
  });
  expect(dark).toEqual({
    card: { backgroundColor: '#1E2021', opacity: 0.5, padding: 2 },
    onlyDark: { color: '#1E2021' },
    noMatchingBlock: { flex: 1 },
  });
  expect('margin' in dark.card).toBe(false);
  expect(log).toEqual([]);
});

it.each(['@theme(dark', '@theme', '@(dark)', '@theme(dark) '])(
  'warns of the misspelt block "%s", which can never match',
  (key) => {
    const card: { flex: number } = { flex: 1, [key]: { flex: 2 } };
    const { dark } = createStyleBuilder({ card });
    expect(dark.card).toEqual({ flex: 1 });
    expect(log[0]).toMatchObject({
      level: 'warning',
      message: `Wrong media query definition: ${key}`,
    });
  },
);
