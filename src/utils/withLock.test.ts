import { AsyncRejectError, withLock } from './withLock';

/** A function whose calls end only when the test resolves or rejects them. */
function makeHeldFunction() {
  const calls: { resolve: (value: number) => void; reject: (error: Error) => void }[] = [];
  const fn = (_key: string) =>
    new Promise<number>((resolve, reject) => {
      calls.push({ resolve, reject });
    });
  return { fn, calls };
}

it('lets all callers share the call that is running, and begins a new one after its end', async () => {
  const { fn, calls } = makeHeldFunction();
  const locked = withLock(fn);
  const together = [locked('a'), locked('b')];
  calls[0]!.reject(new Error('offline'));
  await expect(Promise.allSettled(together)).resolves.toMatchObject([
    { reason: { message: 'offline' } },
    { reason: { message: 'offline' } },
  ]);

  const later = locked('a');
  expect(calls).toHaveLength(2);
  calls[1]!.resolve(7);
  await expect(later).resolves.toBe(7);
});

it('can refuse a second call for the same key, without disturbing the first or other keys', async () => {
  const { fn, calls } = makeHeldFunction();
  const locked = withLock(fn, (key) => key, { throwErrorOnReject: true });
  const first = locked('a');
  await expect(locked('a')).rejects.toBeInstanceOf(AsyncRejectError);
  const other = locked('b');
  calls[1]!.resolve(2);
  calls[0]!.resolve(1);
  await expect(Promise.all([first, other])).resolves.toEqual([1, 2]);
});
