import { useNavigation, useRoute } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { registerTokenProvider } from '#/api/client/token';
import { navigate, navigationRef, type ScreenProps } from '#/routing/navigate';
import { accountHandler } from '#/state/account';
import { getToasts } from '#/state/framework';
import { investHandler, investLimitLeftModalHandler } from '#/state/requests';
import { formatAmountText } from '#/utils/format';
import { sleep } from '#/utils/sleep';
import { reserveMoney } from '#sandbox/world/loanRequests';
import { hurry } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { CompanyInvestingScreen } from './CompanyInvestingScreen';

const platform = useSandbox();
useLog();

const INVEST = 'POST /invest/api/requests/{id}/invest';

const idOf = (index: number) => platform.current.world.loanRequests[index]!.loan.loan_id;
const nameOf = (index: number) => {
  const { loan_name } = platform.current.world.loanRequests[index]!.loan;
  return loan_name.toUpperCase();
};

/** The screen on its route, with the properties that a navigator gives it. */
function InvestingRoute() {
  const props = { route: useRoute(), navigation: useNavigation() };
  return <CompanyInvestingScreen {...(props as unknown as ScreenProps<'company-investing'>)} />;
}

async function openLoan(index: number) {
  const screens = { home: <></>, 'company-investing': <InvestingRoute />, market: <></> };
  const app = await renderScreen({}, <Stack screens={screens} />);
  await showLoan(index);
  return app;
}

async function showLoan(index: number) {
  act(() => void navigate('company-investing', { loan_id: idOf(index) }));
  await screen.findByText(nameOf(index));
}

const confirm = () => screen.getByRole('button', { name: 'Подтвердить' });

function fillIn(amount: string) {
  fireEvent.changeText(screen.getByLabelText('Сумма'), amount);
  fireEvent.press(screen.getByRole('switch'));
}

it('what was typed and refused for one loan is gone when a notification leads to another', async () => {
  await openLoan(0);
  platform.current.interfere(INVEST, { body: { status: 'error', error: 'Уже поздно' }, times: 1 });
  fillIn('1000');
  fireEvent.press(confirm());
  await screen.findByText('Уже поздно');

  await showLoan(4);
  expect(screen.queryByText('Уже поздно')).toBeNull();
  expect(screen.getByLabelText('Сумма').props.value).toBe('');
  expect(screen.getByRole('switch')).not.toBeChecked();
  expect(confirm()).toBeDisabled();
});

it.each([
  ['at the loan that they have gone on to', 4, () => {}],
  [
    'in the form that they have left and opened again',
    0,
    () => navigationRef.resetRoot({ routes: [{ name: 'home' }] }),
  ],
])('a late success leaves the investor %s', async (_, next, leave) => {
  const { store } = await openLoan(0);
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(INVEST, { hold });
  fillIn('1000');
  fireEvent.press(confirm());
  await waitFor(() => expect(platform.current.requests.at(-1)?.path).toMatch(/invest$/));
  act(leave);
  await showLoan(next);
  fillIn('2000');

  release();
  await waitFor(() => expect(getToasts(store.getState())).toHaveLength(1));
  expect(navigationRef.getCurrentRoute()?.name).toBe('company-investing');
  expect(screen.getByLabelText('Сумма').props.value).toBe('2 000');
});

it('the investor can invest even if the figures of the loan are missing, and load them again', async () => {
  platform.current.interfere('GET /invest/api/requests/{id}/info', { status: 500, times: 1 });
  const screens = { home: <></>, 'company-investing': <InvestingRoute />, market: <></> };
  await renderScreen({}, <Stack screens={screens} />);
  act(() => void navigate('company-investing', { loan_id: idOf(0) }));
  await screen.findByText('Не удалось загрузить данные');
  expect([screen.queryByText(`#${idOf(0)}`), screen.queryByText('-')]).not.toContain(null);
  fillIn('1000');
  expect(confirm()).toBeEnabled();
  fireEvent.press(screen.getByText('Повторить'));
  await screen.findByText(nameOf(0));
  expect(screen.getByLabelText('Сумма').props.value).toBe('1 000');
});

it('an investment that the platform carries out ten seconds after its answer was lost is made once', async () => {
  await openLoan(0);
  const { accounts, loanRequests } = platform.current.world;
  const { money } = accounts[0];
  const before = money.free;
  platform.current.interfere(INVEST, { lose: 'request', times: 1 });
  fillIn('1000');
  fireEvent.press(confirm());
  hurry(20);
  setTimeout(() => reserveMoney(accounts[0], loanRequests[0]!, 1000), 10_000);
  await waitFor(() => expect(confirm()).toBeBusy());

  // The investor goes on pressing for what is half a minute here. A phone tells of touches on a disabled button, too.
  for (let press = 0; press < 75; press += 1) {
    (confirm().props as { onTouchStart(event: object): void }).onTouchStart({});
    fireEvent.press(confirm());
    await act(() => sleep(400));
  }
  expect(confirm()).toBeBusy();
  await act(() => eventually(() => confirm().props.accessibilityState?.busy === false));
  expect(before - money.free).toBe(1000);
  expect(screen.getByText(formatAmountText(money.free - money.safe))).toBeVisible();
});

it('who has gone on before the yearly limit shows is told by a toast, not by a window', async () => {
  const { access } = platform.current.world.signIn(6060);
  registerTokenProvider(async () => access);
  const { dispatch, store } = await openLoan(0);
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('GET /invest/api/account/details', { hold });
  // With a known account, the window would open at once.
  dispatch(accountHandler.update());
  dispatch(investHandler.submit({ id: idOf(0), values: { amount: 1000, agree: true } }));
  act(() => void navigate('market'));
  release();
  await waitFor(() => expect(getToasts(store.getState())).toHaveLength(1));
  // They have come without any list of loan requests, but the screen showed the loan's name.
  expect(getToasts(store.getState())[0]?.title).toContain(
    `Инвестирование в заём ${nameOf(0)}: Вы превысили лимит`,
  );
  expect(investLimitLeftModalHandler.isOpen(store.getState())).not.toBe(true);
});
