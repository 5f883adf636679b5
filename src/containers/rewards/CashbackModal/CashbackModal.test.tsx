import { act, fireEvent, screen } from '@testing-library/react-native';

import { accountFeaturesHandler } from '#/state/account';
import { accountCashbackHandler, accountCashbackModalHandler } from '#/state/account_cashback';
import { autoInvestSettingsHandler } from '#/state/autoinvest';
import { renderScreen } from '#test/renderScreen';
import { answered, useLog, useSandbox } from '#test/testStore';

import { CashbackInterestPromote } from '../CashbackCards/CashbackInterestPromote';

import { CashbackModal } from './CashbackModal';

jest.mock('../CashbackCards/CashbackInterestPromote', () => ({
  CashbackInterestPromote: jest.fn(() => null),
}));

const platform = useSandbox();
useLog();

const drawnRates = jest.mocked(CashbackInterestPromote);

const press = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));

async function openWindow() {
  const app = await renderScreen({}, <CashbackModal />);
  for (const { fetch } of [
    accountCashbackHandler,
    accountFeaturesHandler,
    autoInvestSettingsHandler,
  ]) {
    app.dispatch(fetch());
  }
  await act(() => app.until(autoInvestSettingsHandler.ready));
  await act(() => app.until(accountCashbackHandler.ready));
  app.dispatch(accountCashbackModalHandler.open());
  await screen.findByText('Готово');
  return app;
}

it('a press draws only the cell that was chosen and the one that is now', async () => {
  await openWindow();
  press('+2% годовых от 50 000 ₽');
  drawnRates.mockClear();
  press('+3% годовых от 150 000 ₽');
  expect(drawnRates).toHaveBeenCalledTimes(2);
  drawnRates.mockClear();
  press('2,0 мес от 50 000 ₽');
  expect(drawnRates).toHaveBeenCalledTimes(1);
  screen.getByText('+1% годовых на 2,0 месяца');
});

it('a closed window draws nothing when its offer is loaded again, and forgets what was pressed', async () => {
  const { dispatch } = await openWindow();
  press('+2% годовых от 50 000 ₽');
  fireEvent.press(screen.getAllByText('Закрыть').at(-1)!);
  drawnRates.mockClear();
  dispatch(accountCashbackHandler.fetchUpdate());
  await act(() => answered(platform.current.requests.at(-1)));
  expect(drawnRates).not.toHaveBeenCalled();
  dispatch(accountCashbackModalHandler.open());
  await screen.findByText('Выберите категорию, чтобы продолжить.');
});
