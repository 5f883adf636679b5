import { act } from '@testing-library/react-native';

import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { renderScreen } from '#test/renderScreen';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { resetAccount } from '../accountReset';
import { assembleDuck } from '../assembleDuck';
import { collectionApiHandler } from '../collectionApiHandler';
import { clearGlobalFetchStates } from '../globalFetchState';
import { modalHandler } from '../modalHandler';
import { objectHandler } from '../objectHandler';
import { simpleApiHandler } from '../simpleApiHandler';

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

const settle = (isSo: () => boolean) => act(() => eventually(isSo));
const seen = () => platform.current.requests.length;
const shown = () => [props.load.state, props.fetchingReady, props.info?.name];
const NAME = 'Орлова Марина Сергеевна';

it('loads once for all screens, and anew after a global reset, which blanks none of them', async () => {
  const { dispatch } = await renderScreen(
    duck,
    <>
      <Screen />
      <Screen />
    </>,
  );
  expect(shown()).toEqual(['loading', false, undefined]);
  await settle(() => props.fetchingReady);
  expect([shown(), seen()]).toEqual([['loaded', true, NAME], 1]);

  dispatch(clearGlobalFetchStates());
  expect([shown(), props.load.isFetching]).toEqual([['loaded', false, NAME], true]);
  await settle(() => props.fetchingReady);
  expect([shown(), seen()]).toEqual([['loaded', true, NAME], 2]);
});

it('tells a failed load from one under way, and tries again', async () => {
  const { dispatch } = await renderScreen(duck, <Screen />);
  await settle(() => props.fetchingReady);
  platform.current.interfere(INFO, { status: 500, times: 2 });
  dispatch(clearGlobalFetchStates());
  await settle(() => !props.load.isFetching);
  expect(shown()).toEqual(['loaded', false, NAME]);

  // The next investor is shown nothing of that.
  dispatch(resetAccount());
  dispatch(clearGlobalFetchStates());
  expect(shown()).toEqual(['loading', false, undefined]);
  await settle(() => !props.load.isFetching);
  expect(shown()).toEqual(['failed', false, undefined]);
  act(() => props.load.reload());
  await settle(() => props.fetchingReady);
  expect(shown()).toEqual(['loaded', true, NAME]);
});

it('shows a new screen only what is fresh, and what stands in an old one what that one shows', async () => {
  const plain = { selectors: { info: info.selector } } satisfies ConnectOptions;
  let inner: BoundProps<typeof plain>;
  const Block = connectFunctionalComponent((bound: BoundProps<typeof plain>) => {
    inner = bound;
    return null;
  }, plain);
  const Page = connectFunctionalComponent(
    (bound: BoundProps<typeof options>) => (bound.info ? <Block /> : null),
    options,
  );
  const { dispatch, redraw } = await renderScreen(duck, <Page key="page" />);
  await settle(() => inner?.info !== undefined);
  platform.current.interfere(INFO, { delay: 30 });
  dispatch(clearGlobalFetchStates());
  redraw(
    <>
      <Page key="page" />
      <Screen key="new" />
    </>,
  );
  expect([inner!.info?.name, ...shown()]).toEqual([NAME, 'loading', false, undefined]);
  await settle(() => props.fetchingReady);
});

it('is drawn anew only when one of its properties has changed, and sends no press along', async () => {
  const { dispatch, store } = await renderScreen(duck, <Screen />);
  await settle(() => props.fetchingReady);
  drawings = 0;
  dispatch({ type: 'anything' });
  dispatch(loans.update(7, { name: 'ООО «Ель»' }));
  expect(drawings).toBe(0);
  act(() => props.update({ note: 'позвонить' }));
  expect([drawings, props.choice]).toEqual([1, { note: 'позвонить' }]);

  const press = { nativeEvent: {} } as never;
  act(() => props.open_self(press));
  expect(dialog.isOpen(store.getState())).toBe(true);
  act(() => props.close_self());
  expect(dialog.isOpen(store.getState())).toBe(false);
});

describe('of a collection', () => {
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

  it("shows the item of its route, and the next one's when the route turns to it", async () => {
    const { redraw } = await renderScreen(duck, <Loan />);
    expect([loan.load.state, loan.fetchingReady, 'loan' in loan, seen()]).toEqual([
      'new',
      false,
      false,
      0,
    ]);
    redraw(<Loan />, { loan_id: 7 });
    await settle(() => loan.fetchingReady);
    expect(loan.loan?.name).toBe(NAME);

    platform.current.interfere(INFO, { status: 404 });
    redraw(<Loan />, { loan_id: 8 });
    expect([loan.load.state, loan.loan]).toEqual(['loading', undefined]);
    await settle(() => loan.fetchingReady);
    expect([loan.load.state, loan.loan]).toEqual(['failed', undefined]);
    expect(Object.keys(loan.collection_loan)).toEqual(['7']);
  });

  it('is not drawn anew for the items that nobody has loaded again since a global reset', async () => {
    const { dispatch } = await renderScreen(duck, <Loan />, { loan_id: 7 });
    dispatch(loans.update(8, { name: 'ООО «Ель»' }));
    await settle(() => loan.fetchingReady);
    dispatch(clearGlobalFetchStates());
    await settle(() => loan.fetchingReady);
    drawings = 0;
    dispatch({ type: 'anything' });
    dispatch(choice.update({ note: 'позвонить' }));
    expect(drawings).toBe(0);
  });
});

it('loads nothing while it is told not to', async () => {
  const Waiting = connectFunctionalComponent(Account, {
    ...options,
    fetchWhen: ({ choice: chosen }: BoundProps<typeof options>) => (chosen.note ? true : undefined),
  });
  const { dispatch } = await renderScreen(duck, <Waiting />);
  expect([shown(), seen()]).toEqual([['new', false, undefined], 0]);
  dispatch(choice.update({ note: 'пора' }));
  await settle(() => props.fetchingReady);
  dispatch(choice.update({ note: 'готово' }));
  expect(seen()).toBe(1);
});
