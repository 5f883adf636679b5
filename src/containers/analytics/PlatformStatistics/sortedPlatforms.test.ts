import { getSortedPlatforms, platformLines } from './sortedPlatforms';

const platforms = ['alpha', 'beta', 'tolvaro', 'gamma'].map((id) => ({ id, title: id }));

const volume = (volume_amount: number) => ({ volume_amount });

const history = [
  { date: '2026-01-01', alpha: volume(9), tolvaro: volume(5) },
  { date: '2026-02-01', beta: volume(0), tolvaro: volume(3), gamma: volume(4) },
];

it('platforms are sorted by their last month, and keep their order where that is equal', () => {
  const ids = (months: typeof history) =>
    getSortedPlatforms({ platforms, history: months }).map(({ id }) => id);
  expect(ids(history)).toEqual(['gamma', 'tolvaro', 'alpha', 'beta']);
  expect(ids([])).toEqual(['alpha', 'beta', 'tolvaro', 'gamma']);
});

it('the own line comes first, and a month without a volume is a gap', () => {
  const lines = platformLines({ platforms, history });
  expect(lines.map(({ id, data }) => ({ id, data }))).toEqual([
    { id: 'tolvaro', data: [5, 3] },
    { id: 'gamma', data: [null, 4] },
    { id: 'alpha', data: [9, null] },
    { id: 'beta', data: [null, null] },
  ]);
});
