import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { findLoanRisk } from '#/containers/market/LoanRiskWarning/LoanRiskWarning';
import { renderScreen } from '#test/renderScreen';
import { answered, useLog, useSandbox } from '#test/testStore';

import { CompanyDepthOfMarketTab } from './CompanyDepthOfMarketTab';

const platform = useSandbox();
useLog();

const LOAN = 30_005;
const API = '/invest/api/exchange/loans/{id}';

const NAMES = ['Купить', 'Продать', /^Заявки на продажу/, /^Заявки на покупку/];

/** Which of these can be pressed: "buy" and "sell" above the order book, an offer, and a bid. */
const listPressable = () =>
  NAMES.map((name) => {
    const [found] = screen.getAllByRole('button', { name });
    return !found!.props.accessibilityState.disabled;
  });

const CAN_SELL = { sell_enabled: true, sell_amount: 500 };

it.each([
  ['an investor with contracts', CAN_SELL, true, [true, true, true, true]],
  ['a summary without flags', {}, true, [true, false, true, false]],
  ['closed buying', { ...CAN_SELL, buy_enabled: false }, true, [false, true, true, true]],
  ['nothing to sell', { sell_enabled: true }, true, [true, false, true, true]],
  ['a missing passport', CAN_SELL, false, [false, false, false, false]],
])('what can be pressed: %s', async (_, summary, passport, expected) => {
  platform.current.interfere(`GET ${API}/dom/summary`, { body: { status: 'OK', data: summary } });
  platform.current.interfere('GET /invest/api/account/details', {
    body: { status: 'OK', data: { balance: {}, status: { passport } } },
  });
  await renderScreen({}, <CompanyDepthOfMarketTab loan_id={LOAN} />);
  await screen.findByText('Купить');
  await waitFor(() => expect(listPressable()).toEqual(expected));
});

it('a load that fails says so, and can be repeated', async () => {
  platform.current.interfere(`GET ${API}/dom/records`, { status: 500, times: 1 });
  await renderScreen({}, <CompanyDepthOfMarketTab loan_id={LOAN} />);
  await screen.findByText('Не удалось загрузить данные');
  fireEvent.press(screen.getByText('Повторить'));
  expect(await screen.findByText('Купить')).toBeOnTheScreen();
});

it('a missing account takes nothing else away', async () => {
  platform.current.interfere('GET /invest/api/account/details', { status: 500 });
  await renderScreen({}, <CompanyDepthOfMarketTab loan_id={LOAN} />);
  expect(await screen.findByText('Купить')).toBeOnTheScreen();
});

it('each visit brings the trades of others, also into an order that was begun before they have come', async () => {
  // What the account lacks must not hold up the order book.
  platform.current.interfere('GET /invest/api/account/details', { status: 500 });
  const { redraw } = await renderScreen({}, <CompanyDepthOfMarketTab loan_id={LOAN} />);
  await screen.findByText('Купить');
  await answered(platform.current.requests.at(-1));

  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  const data = {
    loan: { loan_id: LOAN, company: 'Ель', overdue_days: 3 },
    sell: { best_price: 1.234 },
  };
  platform.current.interfere(`GET ${API}/overview`, { hold, body: { status: 'OK', data } });
  const record = { price: 0.777, ytm: 0.2, amount: 100, count: 1 };
  platform.current.interfere(`GET ${API}/dom/records`, { body: { status: 'OK', data: [record] } });
  redraw(<CompanyDepthOfMarketTab key="next visit" loan_id={LOAN} />);
  fireEvent.press(screen.getByText('Купить'));
  fireEvent.changeText(await screen.findByLabelText('Контрактов на покупку'), '7');
  await screen.findByText('77,7%');
  expect(screen.queryByText('123,4 %')).toBeNull();

  release();
  await screen.findByText('123,4 %');
  expect(screen.getByLabelText('Контрактов на покупку').props.value).toBe('7');
  const buy = () => screen.getAllByRole('button', { name: /Купить|Выставить/ }).at(-1)!;
  await waitFor(() => expect(buy()).toBeEnabled());
  fireEvent.press(buy());
  expect(screen.getByText(/^Вы точно уверены/)).toBeOnTheScreen();
});

const loan = { loan_id: LOAN, company: '' };

it.each([
  [{ restructured: true, financial_discipline: 0.1, overdue_days: 5 }, /реструктуризацию/],
  [{ financial_discipline: 0.59, overdue_days: 5 }, /ниже 60%/],
  [{ financial_discipline: 0.6, overdue_days: 5, history_overdue_days: 1 }, /текущей просрочке/],
  [{ history_overdue_days: 1 }, /в течение 1 дня\.$/],
  [{ financial_discipline: 0.6, overdue_days: 0 }, /^undefined$/],
  [{ financial_discipline: null }, /^undefined$/],
])('the risk of a loan with %j', (signs, text) => {
  expect(String(findLoanRisk({ ...loan, ...signs }))).toMatch(text);
});
