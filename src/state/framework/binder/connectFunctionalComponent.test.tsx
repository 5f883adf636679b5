import { act } from '@testing-library/react-native';
import { useEffect, useEffectEvent } from 'react';

import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { hurryPauses } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { answered, eventually, settled, useLog, useSandbox } from '#test/testStore';

import { resetAccount } from '../accountReset';
import { assembleDuck } from '../assembleDuck';
import { collectionApiHandler } from '../collectionApiHandler';
import { clearGlobalFetchStates, UNDEFINED_NETWORK_ERROR } from '../globalFetchState';
import { modalHandler } from '../modalHandler';
import { objectHandler } from '../objectHandler';
import { simpleApiHandler } from '../simpleApiHandler';
import { ADD_TOAST } from '../toasts';

import { connectFunctionalComponent } from './connectFunctionalComponent';
import { setupCollection, type BoundProps, type ConnectOptions } from './options';

type Info = { name: string };

const INFO = 'GET /invest/api/account/info';
const loadInfo = () => apiGetRequest<ApiResponse<Info>>('/account/info');

const info = simpleApiHandler('tested', 'info', loadInfo);
const loans = collectionApiHandler(
  'tested',
  'LOAN',
  (id: number) => apiGetRequest<ApiResponse<Info>>(`/account/info?loan=${id}`),
  { stateKey: 'loans' },
);
const choice = objectHandler<{ note?: string }>('tested', 'choice');
const dialog = modalHandler('tested', 'dialog');
const duck = assembleDuck('tested', [info, loans, choice, dialog]);

const platform = useSandbox();
useLog();

const options = {
  selectors: { info: info.selector, choice: choice.selector },
  dispatch: { update: choice.update },
  fetch: { info },
  modals: { self: dialog },
} satisfies ConnectOptions;
let props: BoundProps<typeof options>;
let drawings = 0;

function Account(bound: BoundProps<typeof options>) {
  props = bound;
  drawings += 1;
  return null;
}
const Screen = connectFunctionalComponent(Account, options);

const waitUntil = (isSo: () => boolean) => act(() => eventually(isSo));
const requestCount = () => platform.current.requests.length;
/** What the screen drawn last knows of its data. */
const shown = () => ({
  load: props.load.state,
  isReady: props.fetchingReady,
  name: props.info?.name,
});
const NAME = 'Орлова Марина Сергеевна';

it('two screens share a request, and keep their data while a global reset loads them again', async () => {
  const { dispatch } = await renderScreen(
    duck,
    <>
      <Screen />
      <Screen />
    </>,
  );
  expect(shown()).toEqual({ load: 'loading', isReady: false, name: undefined });
  await waitUntil(() => props.fetchingReady);
  expect(shown()).toEqual({ load: 'loaded', isReady: true, name: NAME });
  expect(requestCount()).toBe(1);

  dispatch(clearGlobalFetchStates());
  expect(shown()).toEqual({ load: 'loaded', isReady: false, name: NAME });
  expect(props.load.isFetching).toBe(true);
  await waitUntil(() => props.fetchingReady);
  expect(shown()).toEqual({ load: 'loaded', isReady: true, name: NAME });
  expect(requestCount()).toBe(2);
});

it('a screen keeps its data when loading them again fails, but without any it reports the failure', async () => {
  const { dispatch } = await renderScreen(duck, <Screen />);
  await waitUntil(() => props.fetchingReady);
  platform.current.interfere(INFO, { status: 500, times: 2 });
  dispatch(clearGlobalFetchStates());
  await waitUntil(() => !props.load.isFetching);
  expect(shown()).toEqual({ load: 'loaded', isReady: false, name: NAME });

  // The next investor must not see the data of the last one.
  dispatch(resetAccount());
  dispatch(clearGlobalFetchStates());
  expect(shown()).toEqual({ load: 'loading', isReady: false, name: undefined });
  await waitUntil(() => !props.load.isFetching);
  expect(shown()).toEqual({ load: 'failed', isReady: false, name: undefined });
  act(() => props.load.reload());
  await waitUntil(() => props.fetchingReady);
  expect(shown()).toEqual({ load: 'loaded', isReady: true, name: NAME });
});

it('a global reset during a load makes the screen load anew, and the earlier answer counts no more', async () => {
  let arrive = () => {};
  platform.current.interfere(INFO, {
    hold: new Promise<void>((resolve) => (arrive = resolve)),
    body: { status: 'OK', data: { name: 'Орлова' } },
    times: 1,
  });
  const { dispatch } = await renderScreen(duck, <Screen />);
  await waitUntil(() => requestCount() === 1);
  dispatch(clearGlobalFetchStates());
  await waitUntil(() => props.fetchingReady);
  arrive();
  await act(() => answered(platform.current.requests[0]));
  expect([requestCount(), props.info?.name]).toEqual([2, NAME]);
});

it('a screen goes on asking for what a global reset has made old, without a word to the investor', async () => {
  const { dispatch, countOf } = await renderScreen(duck, <Screen />);
  await waitUntil(() => props.fetchingReady);
  platform.current.world.accounts[0].info.name = 'Орлова Марина';
  platform.current.interfere(INFO, { status: 503, times: 3 });
  hurryPauses();
  dispatch(clearGlobalFetchStates());
  await waitUntil(() => props.fetchingReady);
  expect(shown()).toEqual({ load: 'loaded', isReady: true, name: 'Орлова Марина' });
  // Only the first failure counts as a sign that the platform is down.
  expect([countOf(ADD_TOAST), countOf(UNDEFINED_NETWORK_ERROR)]).toEqual([0, 1]);
  const count = requestCount();
  await act(() => settled());
  expect(requestCount()).toBe(count);
});

it.each([
  ["has failed if the platform refuses the data, even if it doesn't say why", 'error', 'failed'],
  ['has succeeded if there are none, and gives the initial data', 'OK', 'loaded'],
])('a load %s', async (_, status, state) => {
  platform.current.interfere(INFO, { body: { status } });
  await renderScreen(duck, <Screen />);
  await waitUntil(() => props.fetchingReady);
  expect([props.load.state, props.info]).toEqual([state, null]);
});

it('after a global reset, an open screen and its blocks keep the old data, but a new screen has none', async () => {
  const blockOptions = { selectors: { info: info.selector } } satisfies ConnectOptions;
  let blockProps: BoundProps<typeof blockOptions>;
  const Block = connectFunctionalComponent((bound: BoundProps<typeof blockOptions>) => {
    blockProps = bound;
    return null;
  }, blockOptions);
  const Page = connectFunctionalComponent(
    (bound: BoundProps<typeof options>) => (bound.info ? <Block /> : null),
    options,
  );
  const { dispatch, redraw } = await renderScreen(duck, <Page key="page" />);
  await waitUntil(() => blockProps?.info !== undefined);
  platform.current.interfere(INFO, { delay: 30 });
  dispatch(clearGlobalFetchStates());
  redraw(
    <>
      <Page key="page" />
      <Screen key="new" />
    </>,
  );
  expect(blockProps!.info?.name).toBe(NAME);
  expect(shown()).toEqual({ load: 'loading', isReady: false, name: undefined });
  await waitUntil(() => props.fetchingReady);
});

it('a screen is redrawn only when one of its properties has changed', async () => {
  const { dispatch } = await renderScreen(duck, <Screen />);
  await waitUntil(() => props.fetchingReady);
  drawings = 0;
  dispatch({ type: 'anything' });
  dispatch(loans.update(7, { name: 'ООО «Ель»' }));
  expect(drawings).toBe(0);
  act(() => props.update({ note: 'позвонить' }));
  expect([drawings, props.choice]).toEqual([1, { note: 'позвонить' }]);
});

it('what a screen does in an effect event knows its latest properties', async () => {
  let read = () => '';
  const Listener = connectFunctionalComponent(
    ({ choice: { note } }: Pick<BoundProps<typeof options>, 'choice'>) => {
      const readNote = useEffectEvent(() => String(note));
      useEffect(() => {
        read = () => readNote();
      }, []);
      return null;
    },
    { selectors: { choice: choice.selector } },
  );
  const { dispatch } = await renderScreen(duck, <Listener />);
  dispatch(choice.update({ note: 'позвонить' }));
  expect(read()).toBe('позвонить');
});

it('a press handler dispatches its action without the press event', async () => {
  const { store } = await renderScreen(duck, <Screen />);
  await waitUntil(() => props.fetchingReady);
  const press = { nativeEvent: {} } as never;
  act(() => props.open_self(press));
  expect(dialog.isOpen(store.getState())).toBe(true);
  act(() => props.close_self());
  expect(dialog.isOpen(store.getState())).toBe(false);
});

describe('a screen with an item of a collection', () => {
  const loanOptions = {
    collections: {
      loan: setupCollection(loans, (_: object, { loan_id }) => loan_id as number | undefined),
    },
  } satisfies ConnectOptions;
  let loan: BoundProps<typeof loanOptions>;
  const Loan = connectFunctionalComponent((bound: BoundProps<typeof loanOptions>) => {
    loan = bound;
    drawings += 1;
    return null;
  }, loanOptions);

  it('loads the item that its route names, and another one when the route changes', async () => {
    const { redraw } = await renderScreen(duck, <Loan />);
    expect([loan.load.state, loan.fetchingReady]).toEqual(['new', false]);
    expect(loan).not.toHaveProperty('loan');
    expect(requestCount()).toBe(0);

    redraw(<Loan />, { loan_id: 7 });
    await waitUntil(() => loan.fetchingReady);
    expect(loan.loan?.name).toBe(NAME);

    platform.current.interfere(INFO, { status: 404 });
    redraw(<Loan />, { loan_id: 8 });
    expect([loan.load.state, loan.loan]).toEqual(['loading', undefined]);
    await waitUntil(() => loan.fetchingReady);
    expect([loan.load.state, loan.loan]).toEqual(['failed', undefined]);
    expect(Object.keys(loan.collection_loan)).toEqual(['7']);
  });

  it('loads a refused item when it opens, but never twice because of a block inside it', async () => {
    // Such a page removes its block at each load, and draws it again afterwards.
    const Page = connectFunctionalComponent(
      ({ fetchingReady }: BoundProps<typeof loanOptions>) => (fetchingReady ? <Loan /> : null),
      loanOptions,
    );
    const { redraw } = await renderScreen(duck, <Page key="first" />, { loan_id: 7 });
    await waitUntil(() => loan?.load.state === 'loaded');
    platform.current.interfere(INFO, { body: { status: 'error' }, times: 2 });
    act(() => loan.load.reload());
    await waitUntil(() => requestCount() === 2 && loan.fetchingReady);
    redraw(<Page key="second" />, { loan_id: 7 });
    await waitUntil(() => requestCount() > 2);
    await act(() => answered(platform.current.requests.at(-1)));
    expect(loan.loan?.name).toBe(NAME);
    expect(requestCount()).toBe(3);
  });

  it('is not redrawn at every action while other items still have old data after a global reset', async () => {
    const { dispatch } = await renderScreen(duck, <Loan />, { loan_id: 7 });
    dispatch(loans.update(8, { name: 'ООО «Ель»' }));
    await waitUntil(() => loan.fetchingReady);
    dispatch(clearGlobalFetchStates());
    await waitUntil(() => loan.fetchingReady);
    drawings = 0;
    dispatch({ type: 'anything' });
    dispatch(choice.update({ note: 'позвонить' }));
    expect(drawings).toBe(0);
  });
});

it('a screen loads nothing until `fetchWhen` returns true', async () => {
  const Waiting = connectFunctionalComponent(Account, {
    ...options,
    fetchWhen: ({ choice: chosen }: BoundProps<typeof options>) => (chosen.note ? true : undefined),
  });
  const { dispatch } = await renderScreen(duck, <Waiting />);
  expect(shown()).toEqual({ load: 'new', isReady: false, name: undefined });
  expect(requestCount()).toBe(0);
  dispatch(choice.update({ note: 'пора' }));
  await waitUntil(() => props.fetchingReady);
  dispatch(choice.update({ note: 'готово' }));
  expect(requestCount()).toBe(1);
});
