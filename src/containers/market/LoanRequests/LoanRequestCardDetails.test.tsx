import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import type { LoanRequest } from '#/api/market';
import { accountDetails } from '#sandbox/world/accountDetails';
import { describeRequest } from '#sandbox/world/loanRequests';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { LoanRequestCardDetails } from './LoanRequestCardDetails';

const platform = useSandbox();
useLog();

const requestAt = (index: number) => {
  const { accounts, loanRequests } = platform.current.world;
  return describeRequest(loanRequests[index]!, accounts[0]) as LoanRequest;
};

async function openCard(index: number, fields: Partial<LoanRequest> = {}) {
  const app = await renderScreen(
    {},
    <LoanRequestCardDetails {...requestAt(index)} {...fields} expanded />,
  );
  await screen.findByText('EAD');
  return app;
}

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const tile = () => screen.queryByRole('button', { name: 'Отменить резерв' });

it.each([
  [100, false],
  [99.5, true],
  [undefined, true],
])('a loan that has collected %s %% can be invested in: %s', async (percentage, isEnabled) => {
  await openCard(0, { collected_percentage: percentage });
  expect(button('Инвестировать').props.accessibilityState?.disabled !== true).toBe(isEnabled);
});

it('a card that opens asks again whether the investor may invest, if they could not before', async () => {
  const data = accountDetails(platform.current.world.accounts[0]);
  const status = { ...data.status, passport: false };
  platform.current.interfere('GET /invest/api/account/details', {
    body: { status: 'OK', data: { ...data, status } },
    times: 1,
  });
  const { redraw } = await openCard(0);
  await waitFor(() => expect(button('Инвестировать')).toBeDisabled());
  redraw(<></>);
  redraw(<LoanRequestCardDetails {...requestAt(0)} expanded />);
  await waitFor(() => expect(button('Инвестировать')).toBeEnabled());
});

it('a reserve that is locked without a reason has no tile', async () => {
  await openCard(0, { allow_delete: false, allow_delete_cause: '' });
  expect(tile()).toBeNull();
});

it.each([
  [0, 'Отмена резерва приведет к'],
  [1, 'Отмена резерва более одного раза в сутки приведет к'],
  [3, 'Отмена резерва более 3 раз в сутки приведет к'],
])('what a cancellation costs if %i a day are free', async (free, text) => {
  platform.current.world.accounts[0].freeCancellations = free;
  await openCard(0);
  await waitFor(() => expect(tile()).toBeEnabled());
  fireEvent.press(tile()!);
  expect(await screen.findByText(new RegExp(`^${text}`))).toBeOnTheScreen();
  expect(button(/^Подтвердить \(\d\)$/)).toBeDisabled();
});

it.each([
  [0, ['Дата резервирования', 'Сумма резервирования', 'Предельная дата сбора'], 'На сборе (42%)'],
  [8, ['Дата инвестирования', 'Сумма инвестирования', 'Собран'], 'Выдан'],
])('the rows of the loan request %i', async (index, titles, status) => {
  await openCard(index);
  for (const text of [...titles, status]) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
});

it('the card says that its details could not be loaded, and loads them when asked', async () => {
  platform.current.interfere('GET /invest/api/requests/{id}/status', { status: 500, times: 1 });
  await renderScreen({}, <LoanRequestCardDetails {...requestAt(0)} expanded />);
  await screen.findByText('Не удалось загрузить данные');
  expect(screen.getByText('Ставка')).toBeOnTheScreen();
  act(() => fireEvent.press(screen.getByText('Повторить')));
  await screen.findByText('EAD');
  expect(screen.queryByText('Не удалось загрузить данные')).toBeNull();
});
