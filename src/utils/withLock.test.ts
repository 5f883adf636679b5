import { AsyncRejectError, withLock } from './withLock';

/** Calls that end when the test says so; each gives its own number. */
function heldCalls() {
  const ends: { resolve: (value: number) => void; reject: (error: Error) => void }[] = [];
  const fn = (_key: string) =>
    new Promise<number>((resolve, reject) => {
      ends.push({ resolve, reject });
    });
  return { fn, ends };
}

it('gives all callers the one request under way, and a new one after it has ended', async () => {
  const { fn, ends } = heldCalls();
  const locked = withLock(fn);
  const together = [locked('a'), locked('b')];
  ends[0]!.reject(new Error('offline'));
  await expect(Promise.allSettled(together)).resolves.toMatchObject([
    { reason: { message: 'offline' } },
    { reason: { message: 'offline' } },
  ]);

  const later = locked('a');
  expect(ends).toHaveLength(2);
  ends[1]!.resolve(7);
  await expect(later).resolves.toBe(7);
});

it('refuses a second call for the same key only, and leaves the first one alone', async () => {
  const { fn, ends } = heldCalls();
  const locked = withLock(fn, (key) => key, { throwErrorOnReject: true });
  const first = locked('a');
  await expect(locked('a')).rejects.toBeInstanceOf(AsyncRejectError);
  const other = locked('b');
  ends[1]!.resolve(2);
  ends[0]!.resolve(1);
  await expect(Promise.all([first, other])).resolves.toEqual([1, 2]);
});
