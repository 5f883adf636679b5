import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { accountHandler } from '#/state/account';
import {
  exchangeLoanBuyPreviewHandler,
  exchangeLoanModalHandler,
  exchangeLoanSellPreviewHandler,
  exchangeLoansOverviewHandler,
  openExchangeLoanModal,
} from '#/state/exchange';
import { clearGlobalFetchStates } from '#/state/framework/loading/globalFetchState';
import { hurryPauses } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { LoanContractExchangeModal } from './LoanContractExchangeModal';

const platform = useSandbox();
useLog();

const LOAN = 30_005;

/** Its borrower was late before. */
const LATE_LOAN = 30_008;

const API = `/invest/api/exchange/loans/${LOAN}`;

const posts = () => platform.current.requests.filter(({ method }) => method === 'POST');
const bodies = () => posts().map(({ path, body }) => [path.replace(`${API}/`, ''), body]);

const button = (name: string) => screen.getByRole('button', { name });
const isOff = (name: string) => button(name).props.accessibilityState.disabled as boolean;
const openTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

/** Opens the window for an order to buy contracts that are for sale. */
async function openOrder(loan = LOAN) {
  const app = await renderScreen({}, <LoanContractExchangeModal />);
  app.dispatch(exchangeLoansOverviewHandler.fetch(loan));
  await app.until((state) => exchangeLoansOverviewHandler.selector(state)[loan]);
  app.dispatch(openExchangeLoanModal('buy', loan, 2, 1.05));
  await waitFor(() => expect(isOff('Купить')).toBe(false));
  // On a busy machine, the form appears so late that its preview is requested twice.
  platform.current.requests.length = 0;
  return app;
}

it('the window shows money that has arrived since the account was last loaded', async () => {
  const { dispatch, until } = await renderScreen({}, <LoanContractExchangeModal />);
  dispatch(accountHandler.fetch());
  await until(accountHandler.ready);
  platform.current.world.accounts[0].money = { free: 70_000, safe: 0 };
  dispatch(openExchangeLoanModal('buy', LOAN));
  expect(await screen.findByText(/^70 000,00/)).toBeOnTheScreen();
});

it('the button never sends an order whose figures are not known yet', async () => {
  const { until } = await openOrder();
  fireEvent.changeText(screen.getByLabelText('Контрактов на покупку'), '3');
  fireEvent.press(button('Купить'));
  expect(isOff('Купить')).toBe(true);
  await waitFor(() => expect(isOff('Купить')).toBe(false));
  fireEvent.press(button('Купить'));
  fireEvent.press(button('Купить'));
  await until((state) => !exchangeLoanModalHandler.isOpen(state));
  expect(bodies()).toEqual([
    ['buy/preview', { count: 3, max_price: 1.05 }],
    ['buy', { count: 3, max_price: 1.05 }],
  ]);
});

it('nothing closes the window or changes its tab while an order is being sent', async () => {
  const { store } = await openOrder();
  let end = () => {};
  const hold = new Promise<void>((resolve) => (end = resolve));
  platform.current.interfere(`POST ${API}/buy`, {
    hold,
    status: 200,
    body: { status: 'error', error: 'Нет денег' },
  });
  fireEvent.press(button('Купить'));
  fireEvent(screen.getByText('Выставление заявки'), 'requestClose');
  openTab('Продажа');
  fireEvent.press(button('Отмена'));
  expect(screen.queryByLabelText('Закрыть')).toBeNull();
  expect(exchangeLoanModalHandler.isOpen(store.getState())).toBe(true);
  const count = screen.getByLabelText('Контрактов на покупку');
  fireEvent.changeText(count, '7');
  expect(count.props.value).toBe('2');

  end();
  await screen.findByText('Нет денег');
  await waitFor(() => expect(isOff('Купить')).toBe(false));
  // The refusal belongs to the form that was refused.
  openTab('Продажа');
  await screen.findByLabelText('Контрактов на продажу');
  openTab('Покупка');
  await screen.findByLabelText('Контрактов на покупку');
  expect(screen.queryByText('Нет денег')).toBeNull();
  // Nor does the new form take over the preview of the old one, in which there may have been other values.
  const isPreview = ([path]: unknown[]) => path === 'buy/preview';
  await waitFor(() => expect(bodies().filter(isPreview)).toHaveLength(2));
});

it('after a lost answer, nothing can be bought until the investor can see their money', async () => {
  const { until } = await openOrder();
  let end = () => {};
  const hold = new Promise<void>((resolve) => (end = resolve));
  platform.current.interfere(`POST ${API}/buy`, { lose: 'answer' });
  platform.current.interfere('GET /invest/api/account/details', { hold });
  hurryPauses();
  fireEvent.press(button('Купить'));
  await act(() => eventually(() => screen.queryByText(/^Непредвиденная ошибка/) !== null));
  await until((state) => exchangeLoanBuyPreviewHandler.selector(state)[LOAN]);
  // The new preview is drawn by now.
  await act(async () => {});
  expect(isOff('Купить')).toBe(true);
  end();
  await act(() => eventually(() => !isOff('Купить')));
});

it('after a lost sale, only the doubt about it is shown, until the investor changes the order', async () => {
  await openOrder();
  openTab('Продажа');
  await screen.findByLabelText('Контрактов на продажу');
  const changeCount = (count: string) =>
    fireEvent.changeText(screen.getByLabelText('Контрактов на продажу'), count);
  changeCount('30');
  fireEvent.changeText(screen.getByLabelText('Цена'), '90');
  await waitFor(() => expect(isOff('Продать')).toBe(false));
  platform.current.interfere(`POST ${API}/sell`, { lose: 'answer' });
  const { length } = posts();
  fireEvent.press(button('Продать'));
  // The next preview finds nothing that could be sold.
  await waitFor(() => expect(posts().length).toBeGreaterThan(length + 1), { timeout: 5000 });
  await act(() => answered(posts().at(-1)));
  const shown = () =>
    [/Возможно, операция уже выполнена/, 'У вас для продажи только 0 шт.'].map(
      (text) => screen.queryByText(text) !== null,
    );
  expect(shown()).toEqual([true, false]);
  changeCount('29');
  await waitFor(() => expect(shown()).toEqual([false, true]));
});

it('a loan whose borrower is late can be bought, but not sold', async () => {
  const late = { loan_id: LOAN, company: '', active_overdue: true };
  platform.current.interfere(`GET ${API}/overview`, {
    body: { status: 'OK', data: { loan: late, personal: { contract_debt: 100 } } },
  });
  const { until } = await openOrder();
  openTab('Продажа');
  await until((state) => exchangeLoanSellPreviewHandler.selector(state)[LOAN]);
  await waitFor(() =>
    expect(button('Выставить заявку').props.accessibilityState).toEqual({
      busy: false,
      disabled: true,
    }),
  );
});

it('a preview that fails can be repeated, and one that is refused says why', async () => {
  await openOrder();
  for (const failure of [{ status: 500 }, { body: { status: 'error' } }]) {
    platform.current.interfere(`POST ${API}/buy/preview`, { ...failure, times: 1 });
    fireEvent.press(button('Увеличить: Контрактов на покупку'));
    await screen.findByText('Не удалось загрузить данные');
    expect(screen.queryByText('Итого')).toBeNull();
    fireEvent.press(button('Повторить'));
    await waitFor(() => expect(isOff('Купить')).toBe(false));
    screen.getByText('Итого');
  }

  platform.current.interfere(`POST ${API}/buy/preview`, {
    body: { status: 'error', error: 'Торги закрыты' },
    times: 1,
  });
  fireEvent.press(button('Увеличить: Контрактов на покупку'));
  await screen.findByText('Торги закрыты');
  expect(screen.queryByText('Повторить')).toBeNull();
});

it('a loan that was paid back late before is only bought after a question, and with current figures', async () => {
  const { until, dispatch } = await openOrder(LATE_LOAN);
  fireEvent.press(button('Купить'));
  screen.getByText('Вы точно уверены, что желаете приобрести подобный контракт?');

  // The investor was in another app for some time, so everything is loaded again.
  platform.current.interfere('POST /invest/api/exchange/loans/{id}/buy/preview', {
    status: 500,
    times: 1,
  });
  dispatch(clearGlobalFetchStates());
  fireEvent.press(button('Подтвердить'));
  fireEvent.press(button('Отмена'));
  await screen.findByText('Не удалось загрузить данные');
  expect(isOff('Купить')).toBe(true);
  fireEvent.press(button('Повторить'));
  await waitFor(() => expect(isOff('Купить')).toBe(false));
  expect(posts().map(({ path }) => path.split('/').at(-1))).toEqual(['preview', 'preview']);

  fireEvent.press(button('Купить'));
  fireEvent.press(button('Подтвердить'));
  await until((state) => !exchangeLoanModalHandler.isOpen(state));
  expect(posts().at(-1)?.path).toMatch(/buy$/);
});

it('the window closes with its screen', async () => {
  const { store, unmount } = await openOrder();
  act(unmount);
  expect(exchangeLoanModalHandler.isOpen(store.getState())).toBe(false);
  await Promise.all(posts().map(answered));
});
