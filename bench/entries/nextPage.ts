import { buildStore } from '#/state/framework/buildStore';
import { clearGlobalFetchStates } from '#/state/framework/loading/globalFetchState';
import { listApiHandler } from '#/state/framework/loading/listApiHandler';
import { askedOf } from '#/state/framework/loading/listState';
import { assembleDuck } from '#/state/framework/store/assembleDuck';
import { ofAccount } from '#/state/framework/store/registerDucks';

import { middleRound } from '../tools/benchmark';

const ROUNDS = 101;
const LIMIT = 20;

/** How many lists are timed together, since a single page takes less than the browser's clock can tell. */
const LISTS = 50;

const rowsFrom = (first: number, length: number) =>
  Array.from({ length }, (_, index) => ({ id: first + index }));

function listsOf(length: number) {
  // Without `shown`, the list would take its rows for outdated ones and load them anew from the first.
  const shown = askedOf({}, LIMIT);
  const initial = { data: rowsFrom(0, length), offset: length - LIMIT, ready: true, shown };
  const answer = { status: 'OK', data: rowsFrom(length, LIMIT), total: length * 2 };
  return Array.from({ length: LISTS }, (_, index) =>
    listApiHandler('lists', `rows_${length}_${index}`, async () => answer, {
      initialState: initial,
    }),
  );
}

type Lists = ReturnType<typeof listsOf>;

globalThis.measure = async () => {
  const [long, short] = [listsOf(10_000), listsOf(100)];
  const storage = { readEntry: async () => null, writeEntry: async () => undefined };
  const duck = assembleDuck('lists', [...long, ...short]);
  const { store } = buildStore({ lists: ofAccount(duck) }, {}, storage);

  const until = (isSo: () => boolean) =>
    new Promise<void>((resolve) => {
      const unsubscribe = store.subscribe(check);
      function check() {
        if (isSo()) {
          unsubscribe();
          resolve();
        }
      }
      check();
    });

  /** Returns the time until each of the lists has its next page. */
  async function timeOf(lists: Lists): Promise<number> {
    store.dispatch(clearGlobalFetchStates());
    const last = lists[LISTS - 1] as Lists[number];
    const lengthOfLast = () => last.selector(store.getState()).length;
    const before = lengthOfLast();
    const start = performance.now();
    lists.forEach(({ fetchNext }) => store.dispatch(fetchNext()));
    await until(() => !last.isFetchingExtra(store.getState()));
    const time = performance.now() - start;
    if (lengthOfLast() !== before + LIMIT) {
      throw new Error('The next page has not come.');
    }
    return time;
  }

  return middleRound(ROUNDS, async () => ({
    ours: await timeOf(long),
    baseline: await timeOf(short),
  }));
};
