import type { UnknownAction } from 'redux';

import { EVENT, eventsOf } from '#sandbox/world/events';
import { ordersOf } from '#sandbox/world/orders';
import { hurry } from '#test/clock';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from './account';
import {
  cancelExchangeRequestHandler,
  exchangeLoanBuyHandler,
  exchangeLoanSellHandler,
  exchangeMyRequestsCancelModalFormHandler,
  exchangeMyRequestsCheckAll,
} from './exchange';
import type { StoreState } from './framework';
import {
  cancelRestructFormHandler,
  getPreviewedSale,
  portfolioContractsBatchSellHandler,
  portfolioSellCheckAll,
  portfolioSwitchSellMode,
  renewSalePreview,
} from './portfolio';
import { cancelRequestHandler, investHandler } from './requests';
import { confirmSmsDialog, getSmsState } from './sms';
import { withdrawHandler } from './withdraw';

const platform = useSandbox();
useLog();

const loan = { loan_id: 30_005, loan_isin: 'RU000A100148', company: 'ООО «КамаСтрой»' };

const account = () => platform.current.world.accounts[0];
const orders = () => ordersOf(account(), platform.current.world);
const requestId = () => platform.current.world.loanRequests[0]!.loan.loan_id;

/** Everything that an operation could change twice. */
const belongings = () =>
  JSON.stringify([
    account().money,
    account().contracts,
    orders().map(({ order: { id, count } }) => [id, count]),
    platform.current.world.loanRequests.map(({ collected }) => collected),
  ]);

type App = Awaited<ReturnType<typeof startStore>>;

type Operation = {
  name: string;
  /** The request that carries it out. */
  path: string;
  form: {
    submit(values: never): UnknownAction;
    formSettling(state: StoreState): boolean | undefined;
    formError(state: StoreState): string | null | undefined;
  };
  values?: () => object;
  prepare?: (app: App) => unknown;
  needsCode?: boolean;
  /** What the investor is told to look at before they do the same again. */
  proof?: string;
};

/** An order that waits for a buyer or seller shows in no other place. */
const ORDERS = 'портфель и «Мои заявки»';

/** All operations with money and contracts. A second one would do harm, or bring a puzzling refusal. */
const OPERATIONS: Operation[] = [
  {
    name: 'a withdrawal',
    path: 'account/withdraw',
    form: withdrawHandler,
    values: () => ({ amount: 1000 }),
    needsCode: true,
  },
  {
    name: 'an investment',
    path: 'requests/{id}/invest',
    form: investHandler,
    values: () => ({ id: requestId(), values: { amount: 1000, agree: true } }),
  },
  {
    name: 'the cancellation of a reserve',
    path: 'requests/{id}/cancel',
    form: cancelRequestHandler,
    values: () => ({ id: requestId() }),
  },
  {
    name: 'a purchase',
    path: 'exchange/loans/{id}/buy',
    form: exchangeLoanBuyHandler,
    proof: ORDERS,
    values: () => ({ loan, count: 2, max_price: 1.05 }),
  },
  {
    name: 'a sale',
    path: 'exchange/loans/{id}/sell',
    form: exchangeLoanSellHandler,
    proof: ORDERS,
    values: () => ({ loan, count: 1, min_price: 1.2 }),
  },
  {
    name: 'the cancellation of an order',
    path: 'exchange/requests/{id}/cancel',
    form: cancelExchangeRequestHandler,
    proof: ORDERS,
    values: () => ({ id: orders()[0]?.order.id }),
  },
  {
    name: 'the cancellation of many orders',
    path: 'exchange/requests/cancel',
    form: exchangeMyRequestsCancelModalFormHandler,
    proof: ORDERS,
    prepare: ({ store }) => store.dispatch(exchangeMyRequestsCheckAll()),
  },
  {
    name: 'the sale of many contracts',
    path: 'exchange/loans/sell',
    form: portfolioContractsBatchSellHandler,
    proof: ORDERS,
    async prepare({ store, until }) {
      store.dispatch(portfolioSwitchSellMode({ mode: 'sell' }));
      store.dispatch(portfolioSellCheckAll());
      store.dispatch(renewSalePreview());
      await until(getPreviewedSale);
    },
  },
  {
    name: 'the refusal of a restructuring',
    path: 'portfolio/loans/{id}/cancel_restruct',
    form: cancelRestructFormHandler,
    values: () => ({
      loan_id: eventsOf(account()).find((one) => one.event_type === EVENT.claim)!.id,
    }),
    needsCode: true,
  },
];

it.each(OPERATIONS)('$name is carried out once, though its answer is lost', async (operation) => {
  const { path, form, prepare, needsCode, proof = 'баланс и портфель' } = operation;
  const app = await startStore({});
  const { store, until } = app;
  // Codes are sent to the account's phone number.
  store.dispatch(infoHandler.fetch());
  await until(infoHandler.ready);
  await prepare?.(app);
  const values = operation.values?.() ?? {};
  const pressHastily = () => [1, 2, 3].forEach(() => store.dispatch(form.submit(values as never)));
  const sent = () => platform.current.requests.filter(({ method }) => method === 'POST');

  const before = belongings();
  let loseAnswer = () => {};
  const hold = new Promise<void>((resolve) => (loseAnswer = resolve));
  platform.current.interfere(`POST /invest/api/${path}`, { hold, lose: 'answer', times: 1 });
  pressHastily();
  if (needsCode) {
    await until((state) => getSmsState(state).isOpen);
    store.dispatch(confirmSmsDialog({ code: platform.current.world.sms.at(-1)?.code }));
  }
  await eventually(() => belongings() !== before);
  const after = belongings();
  const { length } = sent();

  // From now on nothing can be loaded, and minutes pass within a moment.
  const endOutage = platform.current.interfere('*', { status: 503 });
  const slowDown = hurry();
  loseAnswer();
  await until(form.formSettling);
  pressHastily();
  await until((state) => !form.formSettling(state));
  expect(form.formError(store.getState())).toContain(
    `Возможно, операция уже выполнена. Проверьте ${proof},`,
  );
  pressHastily();
  await until(form.formSettling);
  slowDown();
  endOutage();
  pressHastily();
  await until((state) => !form.formSettling(state));
  expect(sent()).toHaveLength(length);
  expect(belongings()).toBe(after);
});
