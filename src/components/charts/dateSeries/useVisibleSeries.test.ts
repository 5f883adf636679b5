import { act, renderHook } from '@testing-library/react-native';

import { useVisibleSeries } from './useVisibleSeries';

const SERIES = ['income', 'losses', 'balance'].map((id) => ({ id, title: id, color: 'red' }));

it.each([
  { name: 'show two lines', shown: ['income'], presses: ['losses', 'balance'], left: SERIES },
  { name: 'hide two', shown: ['income', 'losses', 'balance'], presses: ['income', 'losses'] },
  {
    name: 'add to what stands in for a missing line',
    shown: ['gone'],
    presses: ['losses', 'balance'],
    left: SERIES,
  },
  { name: 'never hide the last one', shown: ['losses', 'balance'], presses: ['losses', 'balance'] },
])('two presses on a legend before the next drawing $name', ({ shown, presses, left }) => {
  const { result } = renderHook(() => useVisibleSeries(SERIES, shown));
  const { toggle } = result.current;
  act(() => presses.forEach(toggle));
  expect(result.current.shown).toEqual(left ?? [SERIES[2]]);
});
