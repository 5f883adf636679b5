import { renderHook } from '@testing-library/react-native';

import { useOptionalTimeout } from './useTimeout';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const passes = (ms: number) => jest.advanceTimersByTime(ms);

it('waits the whole time anew after a change, and never calls while off or gone', () => {
  const calls: string[] = [];
  const { rerender, unmount } = renderHook(
    ({ name, offer, open }: { name: string; offer: number; open: boolean }) =>
      useOptionalTimeout(() => calls.push(name), 1000, open, [offer]),
    { initialProps: { name: 'first', offer: 1, open: true } },
  );

  passes(900);
  rerender({ name: 'closed', offer: 1, open: false });
  passes(5000);
  expect(calls).toEqual([]);

  rerender({ name: 'opened', offer: 1, open: true });
  passes(900);
  rerender({ name: 'only the function changed', offer: 1, open: true });
  passes(100);
  expect(calls).toEqual(['opened']);

  rerender({ name: 'other offer', offer: 2, open: true });
  passes(1000);
  rerender({ name: 'gone', offer: 3, open: true });
  unmount();
  passes(5000);
  expect(calls).toEqual(['opened', 'other offer']);
});
