import { act, fireEvent, screen } from '@testing-library/react-native';

import { InvestorWindows } from '#/navigation/InvestorWindows';
import { accountFeaturesHandler } from '#/state/account';
import {
  accountCashbackEditHandler,
  accountCashbackHandler,
  accountCashbackModalHandler,
} from '#/state/account_cashback';
import { tokenHandler } from '#/state/auth';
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

async function openWindow(windows = <CashbackModal />) {
  const app = await renderScreen({}, windows);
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

it('closes with the screens that the app removes to ask for the PIN', async () => {
  const { redraw, store } = await openWindow();
  redraw(<></>);
  expect(accountCashbackModalHandler.isOpen(store.getState())).toBe(false);
});

it('the next investor finds nothing pressed', async () => {
  const { dispatch, store } = await openWindow(<InvestorWindows />);
  press('+2% годовых от 50 000 ₽');
  expect(screen.queryByText('Выберите категорию, чтобы продолжить.')).toBeNull();
  const { access, refresh } = tokenHandler.selector(store.getState());
  dispatch(tokenHandler.update({ access, refresh, createdDate: null }));
  dispatch(accountCashbackModalHandler.open());
  await screen.findByText('Выберите категорию, чтобы продолжить.');
});

it('the question for a category closes when another one turns out to be stored, and does not come back', async () => {
  const { dispatch } = await openWindow();
  const question = () => screen.queryByText('Подтвердите выбор');
  press('+2% годовых от 50 000 ₽');
  fireEvent.press(screen.getByText('Готово'));
  expect(question()).toBeOnTheScreen();
  platform.current.world.accounts[0].rewards.selection = {
    condition_id: 2,
    type: 'interest_rate',
    extra: false,
  };
  dispatch(accountCashbackHandler.fetchUpdate());
  await screen.findByText('Изменить');
  expect(question()).toBeNull();
  press('+4% годовых от 300 000 ₽');
  expect(question()).toBeNull();
});

it('the rules lead back to what was pressed, and close with the window', async () => {
  const { dispatch } = await openWindow();
  press('+2% годовых от 50 000 ₽');
  const openRules = () => fireEvent.press(screen.getByText('Подробные условия'));
  const rules = () => screen.queryByRole('header', { name: 'Подробные условия' });
  openRules();
  expect(rules()).toBeOnTheScreen();
  expect(screen.queryByText('Готово')).toBeNull();
  fireEvent.press(screen.getByText('Понятно'));
  expect(await screen.findByRole('button', { name: 'Готово' })).toBeEnabled();
  openRules();
  dispatch(accountCashbackModalHandler.close());
  expect(rules()).toBeNull();
});

it('while an edit is being sent, nothing else can be', async () => {
  const { dispatch } = await openWindow();
  press('+2% годовых от 50 000 ₽');
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('POST /invest/api/account/cashback/edit', { hold });
  const choice = { condition_id: 2, type: 'term', extra: false };
  dispatch(accountCashbackEditHandler.submit(choice));
  expect(screen.getByRole('button', { name: 'Готово' })).toBeBusy();
  release();
  await act(() => answered(platform.current.requests.at(-1)));
});
