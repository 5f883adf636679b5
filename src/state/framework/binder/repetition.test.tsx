/*
 * Checks that loads which brought no answer are asked for again, while refused ones are not, and
 * that the pauses between repetitions are shared. The first two tests draw screens bound by
 * `connectFunctionalComponent` to one duck, whose four handlers all send their requests through
 * `ask`. `outcomes` and `requests` are shared by these tests, so each sets them before it draws
 * its screen. The last test needs no screen: it drives `repeatWithOthers` with fake timers.
 */
import { act } from '@testing-library/react-native';

import { hurryPauses } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { eventually, settled, useLog } from '#test/testStore';

import { collectionApiHandler } from '../loading/collectionApiHandler';
import { listApiHandler } from '../loading/listApiHandler';
import { simpleApiHandler } from '../loading/simpleApiHandler';
import { simpleChartApiHandler } from '../loading/simpleChartApiHandler';
import { assembleDuck } from '../store/assembleDuck';

import { connectFunctionalComponent } from './connectFunctionalComponent';
import { setupCollection, type ConnectOptions, type ScreenLoad } from './options';
import { repeatWithOthers } from './repetition';

useLog();

/** What becomes of the next requests. Those after them succeed. */
let outcomes: ('lost' | 'refused')[] = [];
let requests = 0;

/**
 * Takes one outcome from the queue per request. An empty queue gives undefined, which leads to the
 * success branch.
 */
async function ask() {
  requests += 1;
  const outcome = outcomes.shift();
  if (outcome === 'lost') {
    return undefined;
  }
  return outcome === 'refused'
    ? { status: 'error' as const, error: 'Нет доступа' }
    : { status: 'OK' as const, data: [{ date: '2027-01-03', number: requests }] };
}

const account = simpleApiHandler('tested', 'account', ask);
const loans = collectionApiHandler('tested', 'loans', (_id: number) => ask());
const chart = simpleChartApiHandler('tested', 'chart', ask);
const events = listApiHandler('tested', 'events', ask);
const duck = assembleDuck('tested', [account, loans, chart, events]);

it.each<[string, ConnectOptions]>([
  ['a resource', { fetch: { account } }],
  ['an item of a collection', { collections: { loan: setupCollection(loans, () => 7) } }],
  ['a chart', { fetch: { chart } }],
  ['a list', { fetch: { events } }],
])('%s is asked for again if it was lost, but not if it was refused', async (_, options) => {
  outcomes = ['lost', 'lost', 'lost'];
  requests = 0;
  const loads: ScreenLoad[] = [];
  const Screen = connectFunctionalComponent(({ load }: { load: ScreenLoad }) => {
    loads.push(load);
    return null;
  }, options);
  hurryPauses();
  await renderScreen(duck, <Screen />);
  // The state stays "loaded" during a renewal, so `isRenewing` has to be checked as well.
  const isDone = () => loads.at(-1)!.state === 'loaded' && !loads.at(-1)!.isRenewing;
  await act(() => eventually(isDone));
  // Three lost requests and the one that succeeds.
  expect(requests).toBe(4);
  // While the app asks by itself, nothing gives way to a spinner.
  const states = loads.map(({ state }) => state).join(' ');
  expect(states).toMatch(/^(new )?(loading )+(failed )+loaded( loaded)*$/);

  outcomes = ['lost', 'lost'];
  act(() => loads.at(-1)!.renew());
  // Two more losses and a success: 4 + 3 = 7.
  await act(() => eventually(() => requests === 7 && isDone()));

  outcomes = ['refused'];
  act(() => loads.at(-1)!.renew());
  // A refusal is an answer, so `lost` stays empty and the count stops at 8 however long the test
  // waits.
  await act(() => settled(20_000));
  expect([requests, isDone()]).toEqual([8, true]);
});

it('what a window lacks is asked for again only while that is open', async () => {
  outcomes = Array.from({ length: 100 }, () => 'lost');
  requests = 0;
  const Window = connectFunctionalComponent((_: { isOpen: boolean }) => null, {
    fetch: { account },
    fetchWhen: ({ isOpen }: { isOpen: boolean }) => isOpen,
  });
  hurryPauses();
  const { redraw } = await renderScreen(duck, <Window isOpen />);
  await act(() => eventually(() => requests > 1));
  redraw(<Window isOpen={false} />);
  // Lets a request that is still under way end before the count starts again from 0.
  await act(() => settled());
  requests = 0;
  await act(() => settled(20_000));
  expect(requests).toBe(0);
  redraw(<Window isOpen />);
  // Opening alone could explain one request; a second one shows that the repetition has resumed.
  await act(() => eventually(() => requests > 1));
});

it('what always fails makes nothing else wait for long, nor does one loss after the other', () => {
  jest.useFakeTimers();
  let seconds = 0;
  const calls: number[] = [];
  const pass = (count: number) => {
    for (let second = 0; second < count; second += 1) {
      // Goes second by second, so that a call records the moment at which it happens and not the
      // end of the whole span.
      seconds += 1;
      jest.advanceTimersByTime(1000);
    }
  };
  const ends = [repeatWithOthers(() => calls.push(seconds))];
  pass(100);
  // Pauses of 5, 10, 20 and 40 seconds add up to these moments. The next call would come at 135.
  expect(calls).toEqual([5, 15, 35, 75]);
  ends.push(repeatWithOthers(() => {}));
  pass(3);
  ends.push(repeatWithOthers(() => {}));
  pass(13);
  // The task added at 100 starts the pauses anew, hence 105. The one added at 103 falls into the
  // first pause and leaves it alone, or the call would move to 108. The 10-second pause then leads
  // to 115.
  expect(calls.slice(4)).toEqual([105, 115]);
  ends.forEach((end) => end());
  pass(100);
  expect(calls).toHaveLength(6);
  jest.useRealTimers();
});
