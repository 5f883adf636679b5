import { renderHook } from '@testing-library/react-native';

import { useOptionalTimeout } from './useTimeout';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => jest.advanceTimersByTime(ms);

it('waits the whole time again after a change, and never calls while disabled or unmounted', () => {
  const calls: string[] = [];
  const { rerender, unmount } = renderHook(
    ({ name, offer, enabled }: { name: string; offer: number; enabled: boolean }) =>
      useOptionalTimeout(() => calls.push(name), 1000, enabled, [offer]),
    { initialProps: { name: 'first', offer: 1, enabled: true } },
  );

  wait(900);
  rerender({ name: 'disabled', offer: 1, enabled: false });
  wait(5000);
  expect(calls).toEqual([]);

  rerender({ name: 'enabled again', offer: 1, enabled: true });
  wait(900);
  rerender({ name: 'only the function changed', offer: 1, enabled: true });
  wait(100);
  expect(calls).toEqual(['enabled again']);

  rerender({ name: 'another offer', offer: 2, enabled: true });
  wait(1000);
  rerender({ name: 'unmounted', offer: 3, enabled: true });
  unmount();
  wait(5000);
  expect(calls).toEqual(['enabled again', 'another offer']);
});
