import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { registerTokenProvider } from '#/api/client/token';
import { SmsCodeApproveModal } from '#/containers/signIn/SmsCode/SmsCodeApproveModal';
import { isInFront, navigate, navigationRef } from '#/routing/navigate';
import { accountHandler, infoHandler } from '#/state/account';
import { clearGlobalFetchStates, getToasts } from '#/state/framework';
import { profileCredentialsHandler } from '#/state/profile';
import { closeSmsDialog } from '#/state/sms';
import { withdrawHandler } from '#/state/withdraw';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { WithdrawScreen } from './WithdrawScreen';

const platform = useSandbox();
useLog();

const WITHDRAW = '/invest/api/account/withdraw';

const confirm = () => screen.getByRole('button', { name: 'Подтвердить' });
const sent = () => platform.current.requests.filter(({ path }) => path === WITHDRAW);

/** Opens the withdrawal for the first account, after `change` has been applied to that. */
async function open(
  change: (account: (typeof platform.current.world.accounts)[0]) => void = () => {},
) {
  const { world } = platform.current;
  change(world.accounts[0]);
  const { access } = world.signIn();
  registerTokenProvider(async () => access);
  const app = await renderScreen(
    {},
    <>
      <Stack screens={{ withdraw: <WithdrawScreen />, home: <></>, documents: <></> }} />
      <SmsCodeApproveModal />
    </>,
  );
  app.dispatch(infoHandler.fetch());
  await screen.findByText('Орлова Марина Сергеевна');
  return app;
}

/** Asks for a withdrawal, and returns the field for the code. */
async function ask() {
  fireEvent.changeText(screen.getByLabelText('Сумма'), '1 000,5');
  fireEvent.press(confirm());
  return screen.findByLabelText('Код подтверждения');
}

const IDENTIFICATION = /^Перед выводом необходимо пройти идентификацию/;
const DETAILS = /^Перед выводом необходимо заполнить банковские реквизиты/;

type Details = { account: string; bic: string; bank: string; corr_account: string };

it.each<[string, { stage?: number; inn?: string; credentials?: Partial<Details> }, RegExp]>([
  ['an investor who is not identified', { stage: 31, credentials: { bic: '' } }, IDENTIFICATION],
  ['an investor without a tax number', { inn: '' }, IDENTIFICATION],
  ['bank details without the account', { credentials: { account: '' } }, DETAILS],
  ['bank details without the BIC', { credentials: { bic: '' } }, DETAILS],
  ['bank details without the name', { credentials: { bank: '' } }, DETAILS],
  [
    'bank details without the correspondent account',
    { credentials: { corr_account: '' } },
    DETAILS,
  ],
])('takes no amount from %s', async (_, { credentials, ...change }, message) => {
  await open((account) => {
    Object.assign(account, change);
    Object.assign(account.credentials, credentials);
  });
  expect(screen.getAllByText(/^Перед выводом/)).toEqual([screen.getByText(message)]);
  expect(screen.queryByLabelText('Сумма')).toBeNull();
  expect(confirm()).toBeDisabled();
});

it('says while the investor types that an amount is too large', async () => {
  await open();
  fireEvent.changeText(screen.getByLabelText('Сумма'), '0,5');
  expect(screen.queryByText(/^Значение/)).toBeNull();
  fireEvent.changeText(screen.getByLabelText('Сумма'), '500000');
  screen.getByText(/^Значение не должно быть больше/);
});

it('shows the amount that the code is for, even if the code is late', async () => {
  const { dispatch } = await open();
  platform.current.interfere('POST /invest/api/sms/send_code', { delay: 100 });
  const field = screen.getByLabelText('Сумма');
  fireEvent.changeText(field, '500');
  fireEvent.press(confirm());
  fireEvent.changeText(field, '900');
  await screen.findByLabelText('Код подтверждения');
  expect(screen.getByLabelText('Сумма').props.value).toBe('500');
  dispatch(closeSmsDialog());
  await waitFor(() => expect(screen.getByLabelText('Сумма').props.editable).not.toBe(false));
});

it('keeps the amount while the balance is loaded again, even if that fails', async () => {
  const { dispatch } = await open();
  fireEvent.changeText(screen.getByLabelText('Сумма'), '700');
  platform.current.interfere('GET /invest/api/account/details', { status: 500 });
  dispatch(clearGlobalFetchStates());
  await waitFor(() => expect(platform.current.requests.at(-1)?.status).toBe(500));
  expect(screen.getByLabelText('Сумма').props.value).toBe('700');
  screen.getByText('184 320,55 ₽');
});

it('lets an investor withdraw whose passport was verified since the last visit', async () => {
  const account = platform.current.world.accounts[0];
  const { stage } = account;
  const { redraw } = await open(() => (account.stage = 31));
  screen.getByText(IDENTIFICATION);
  redraw(<></>);
  account.stage = stage;
  redraw(<Stack screens={{ withdraw: <WithdrawScreen /> }} />);
  // Nothing that is known disappears meanwhile.
  screen.getByText(IDENTIFICATION);
  expect(await screen.findByLabelText('Сумма')).toBeOnTheScreen();
});

it('covers nothing by a toast if the balance on the screen could not be renewed', async () => {
  const { redraw, store } = await open();
  redraw(<></>);
  platform.current.interfere('GET /invest/api/account/details', { lose: 'request' });
  redraw(<Stack screens={{ withdraw: <WithdrawScreen /> }} />);
  await waitFor(() => expect(accountHandler.isError(store.getState())).toBe(true));
  expect(screen.getByLabelText('Сумма')).toBeOnTheScreen();
  expect(getToasts(store.getState())).toEqual([]);
});

const editDetails = () => fireEvent.press(screen.getByLabelText('Изменить банковские реквизиты'));
const accountField = () => screen.findByLabelText('Расчетный счет');

const SAVE = 'POST /invest/api/profile/credentials/edit';
const CORRECTED = '40817810000000009999';

/** Corrects the number of the investor's bank account. */
async function correctAccount() {
  editDetails();
  fireEvent.changeText(await accountField(), CORRECTED);
  fireEvent.press(screen.getByRole('button', { name: 'Сохранить' }));
  const code = await screen.findByLabelText('Код подтверждения');
  fireEvent.changeText(code, platform.current.world.sms.at(-1)?.code);
}

it.each([
  ['the account cannot be loaded again', 'GET /invest/api/account/details', { status: 500 }],
  ['the answer is lost', SAVE, { lose: 'answer' as const }],
])('shows corrected bank details above the amount, even if %s', async (_, route, how) => {
  const { dispatch } = await open();
  platform.current.interfere(route, how);
  // The investor was away for a minute, to look the number up.
  dispatch(clearGlobalFetchStates());
  await correctAccount();
  expect(await screen.findByText(CORRECTED)).toBeOnTheScreen();
});

it('shows bank details in the window that were changed on the website since it was last open', async () => {
  const { dispatch } = await open();
  editDetails();
  await accountField();
  dispatch(profileCredentialsHandler.close());
  platform.current.world.accounts[0].credentials.account = CORRECTED;
  editDetails();
  await waitFor(async () => expect((await accountField()).props.value).toBe(CORRECTED));
});

it('shows the new bank details in a window that was opened again while they were being saved', async () => {
  const { dispatch } = await open();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(SAVE, { hold });
  await correctAccount();
  await waitFor(() => expect(platform.current.requests.at(-1)?.path).toMatch(/credentials/));
  dispatch(profileCredentialsHandler.close());
  editDetails();
  expect((await accountField()).props.value).not.toBe(CORRECTED);
  release();
  await waitFor(async () => expect((await accountField()).props.value).toBe(CORRECTED));
});

it('sends nothing when the window for the code is closed, and keeps the amount', async () => {
  const { dispatch } = await open();
  await ask();
  dispatch(closeSmsDialog());
  await waitFor(() => expect(confirm()).toBeEnabled());
  expect(screen.getByLabelText('Сумма').props.value).toBe('1 000,5');
  expect(sent()).toEqual([]);
});

it.each<[string, 'documents' | 'withdraw', () => unknown, object]>([
  ['the screen that they have opened meanwhile', 'documents', () => navigate('documents'), {}],
  [
    'a new withdrawal, with its amount',
    'withdraw',
    () => {
      navigationRef.resetRoot({ routes: [{ name: 'home' }] });
      navigate('withdraw');
    },
    { amount: 300 },
  ],
])('a late success leaves the investor on %s', async (_, route, move, left) => {
  const { store } = await open();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(`POST ${WITHDRAW}`, { hold });
  fireEvent.changeText(await ask(), platform.current.world.sms.at(-1)?.code);
  await waitFor(() => expect(sent()).toHaveLength(1));
  expect(sent()[0]?.body).toEqual({ amount: 1000.5, sms_id: expect.any(String) });
  act(() => void move());
  act(() => void store.dispatch(withdrawHandler.formChangeField('amount', 300)));
  release();
  await waitFor(() => expect(withdrawHandler.formSubmitting(store.getState())).toBe(false));
  expect(isInFront(route)).toBe(true);
  expect(withdrawHandler.formValues(store.getState())).toEqual(left);
});

it('closes the window with the bank details when it is removed, as by the question for the PIN', async () => {
  const { store, redraw } = await open();
  fireEvent.press(screen.getByLabelText('Изменить банковские реквизиты'));
  await screen.findByLabelText('Расчетный счет');
  redraw(<></>);
  expect(profileCredentialsHandler.isOpen(store.getState())).toBe(false);
});
