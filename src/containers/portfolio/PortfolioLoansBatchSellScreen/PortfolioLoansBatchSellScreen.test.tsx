import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import {
  portfolioContractsHandler,
  portfolioSellCheckAll,
  portfolioSwitchSellMode,
} from '#/state/portfolio';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { PortfolioLoansBatchSellScreen } from './PortfolioLoansBatchSellScreen';

const platform = useSandbox();
useLog();

const PREVIEW = 'POST /invest/api/exchange/loans/sell/preview';

const sell = () => screen.getByRole('button', { name: 'Выставить заявки' });
const previews = () =>
  platform.current.requests.filter(({ path }) => path.endsWith('/preview')).length;

async function openSale() {
  const app = await renderScreen({}, <PortfolioLoansBatchSellScreen />);
  expect([previews(), screen.getAllByText('-').length]).toEqual([0, 4]);
  expect(sell()).toBeDisabled();
  app.dispatch(portfolioSwitchSellMode({ mode: 'sell' }));
  app.dispatch(portfolioSellCheckAll());
  await waitFor(() => expect(portfolioContractsHandler.ready(app.store.getState())).toBe(true));
  return app;
}

it('a sale whose figures could not be loaded cannot be made until they are', async () => {
  platform.current.interfere(PREVIEW, { status: 500, times: 1 });
  await openSale();
  await screen.findByText('Не удалось загрузить данные');
  expect(screen.getAllByText('-')).toHaveLength(4);
  expect(sell()).toBeDisabled();
  fireEvent.press(screen.getByText('Повторить'));
  await screen.findByText(/^Комиссия за продажу/);
  expect([previews(), screen.queryByText('-')]).toEqual([2, null]);
  expect(sell()).toBeEnabled();
});

it.each([
  ['without tax and commission', { loans_count: 3, ndfl: 0, commission: 0 }, [], true],
  [
    'with both',
    { loans_count: 3, ndfl: 5.5, commission: 2 },
    [
      'При выставлении заявок по цене выше 100% будет начислен и уплачен НДФЛ на сумму 5,50 ₽.',
      'Комиссия за продажу: 2,00 ₽',
    ],
    true,
  ],
  ['of nothing', { loans_count: 0, ndfl: 0, commission: 0 }, [], false],
  ['of an unknown number of contracts', { commission: 2 }, ['Комиссия за продажу: 2,00 ₽'], false],
])('a sale %s', async (_, figures, costs, canSell) => {
  const data = { debt: 10, amount: 11, summary_interest_revenue: 1, ...figures };
  platform.current.interfere(PREVIEW, { body: { status: 'OK', data } });
  await openSale();
  await screen.findByText('10,00 ₽');
  const isUnknown = !('loans_count' in figures);
  expect([screen.queryAllByText('-').length, screen.queryAllByText('Повторить').length]).toEqual(
    isUnknown ? [1, 1] : [0, 0],
  );
  const notes = screen.queryAllByText(/НДФЛ|Комиссия/).map(({ props }) => String(props.children));
  expect(notes.map((text) => text.replaceAll('\u00A0', ' '))).toEqual(costs);
  expect(sell().props.accessibilityState?.disabled ?? false).toBe(!canSell);
  await act(async () => {});
});
