import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { clearGlobalFetchStates } from '#/state/framework';
import { UNEXPECTED_FAILURE } from '#/state/framework/form/messages';
import { OnboardingStepKey } from '#/state/onboarding';
import {
  downloadQrCodeModalHandler,
  sbpPaymentFormHandler,
  sbpPaymentHandler,
} from '#/state/payment';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { AddFundsScreen } from './AddFundsScreen';

const platform = useSandbox();
useLog();

beforeEach(() => {
  const [{ onboarding }] = platform.current.world.accounts;
  onboarding.steps.push(OnboardingStepKey.AutoAddFundsInstruction);
});

const SCREEN = <Stack screens={{ 'add-funds': <AddFundsScreen /> }} />;

const open = () => renderScreen({}, SCREEN);
const amount = () => screen.findByLabelText('Сумма');
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/** Replaces the special blanks that keep an amount on one line. */
const plain = (text: unknown) => String(text).replace(/[\s\u2060]+/g, ' ');
const requestsFor = (path: string) =>
  platform.current.requests.filter((request) => request.path === `/invest/api/account/${path}`);

it('shows no QR code of an earlier visit, also if its answer comes late', async () => {
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('POST /invest/api/account/sbp/request', { hold });
  const { store, redraw, dispatch } = await open();
  fireEvent.changeText(await amount(), '5000');
  press('Пополнить');
  await waitFor(() => expect(requestsFor('sbp/request')).toHaveLength(1));

  redraw(<></>);
  dispatch(sbpPaymentHandler.update({ image_url: '/old', url: 'https://bank.example/old' }));
  redraw(SCREEN);
  await amount();
  release();
  await act(() => answered(requestsFor('sbp/request')[0]));
  expect(screen.queryByText('QR-код')).toBeNull();
  expect(sbpPaymentHandler.selector(store.getState())).toEqual({});
  expect(sbpPaymentFormHandler.formValues(store.getState())).toEqual({ amount: 5000 });
});

it('shows a QR code only as long as its amount is the one in the field', async () => {
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('POST /invest/api/account/sbp/request', { hold, times: 1 });
  const { dispatch } = await open();
  fireEvent.changeText(await amount(), '777');
  press('Пополнить');
  await waitFor(() => expect(requestsFor('sbp/request')).toHaveLength(1));
  fireEvent.changeText(await amount(), '500');
  release();
  await act(() => answered(requestsFor('sbp/request')[0]));
  fireEvent.changeText(await amount(), '777');
  expect(screen.queryByText('QR-код')).toBeNull();

  press('Пополнить');
  await screen.findByText('QR-код');
  // A window that suggests a top-up can lie over the code.
  dispatch(sbpPaymentFormHandler.formChangeField('amount', 50_000));
  expect(screen.queryByText('QR-код')).toBeNull();
});

it('loads balance and events again when the QR code is closed, because the investor may have paid', async () => {
  const { dispatch } = await open();
  fireEvent.changeText(await amount(), '5000');
  // Tells of a save that has ended after its QR code was closed, and must not cover the next one.
  dispatch(downloadQrCodeModalHandler.open());
  press('Пополнить');
  await screen.findByText('QR-код');
  expect(screen.queryByText('QR-код сохранен')).toBeNull();
  const before = requestsFor('details').length;
  fireEvent(screen.getByText('QR-код'), 'requestClose');
  await waitFor(() => expect(requestsFor('details')).toHaveLength(before + 1));
  await waitFor(() => expect(requestsFor('notifications/v3').length).toBeGreaterThan(0));
});

it.each([
  ['without a picture', { url: 'https://bank.example/pay' }],
  ['without an address', { image_url: '/qr' }],
  ['without anything', undefined],
])('says that a top-up has failed if the platform accepts it %s', async (_, data) => {
  const body = { status: 'OK', data };
  platform.current.interfere('POST /invest/api/account/sbp/request', { body });
  await open();
  fireEvent.changeText(await amount(), '5000');
  press('Пополнить');
  expect(await screen.findByText(UNEXPECTED_FAILURE)).toBeOnTheScreen();
});

it('says at once what is wrong with an amount that the investor has not typed', async () => {
  const amounts = { status: 'OK', data: { recommended_amount: [{ amount: 5_000_000 }] } };
  platform.current.interfere('GET /invest/api/account/sbp/configuration', { body: amounts });
  const { dispatch, redraw } = await open();
  await amount();
  press('5 000 000 ₽');
  screen.getByText(/Значение не должно быть больше/);
  expect(screen.getByRole('button', { name: 'Пополнить' })).toBeDisabled();

  redraw(<></>);
  dispatch(sbpPaymentFormHandler.formChangeField('amount', 5));
  redraw(SCREEN);
  await screen.findByText('Значение должно быть больше 10 ₽');
});

it('offers the amount field though the suggested amounts fail, and keeps it while all is loaded again', async () => {
  platform.current.interfere('GET /invest/api/account/sbp/configuration', { status: 500 });
  const { dispatch } = await open();
  fireEvent.changeText(await amount(), '700');
  dispatch(clearGlobalFetchStates());
  expect(screen.getByLabelText('Сумма').props.value).toBe('700');
  expect(screen.queryByText(/еще находится на идентификации/)).toBeNull();
});

it('warns of a pending identification only once it is known to be pending', async () => {
  const warning = /еще находится на идентификации/;
  platform.current.world.accounts[0].inn = '';
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('GET /invest/api/account/details', { hold });
  await open();
  await amount();
  expect(screen.queryByText(warning)).toBeNull();
  release();
  await screen.findByText(warning);
});

it.each([
  ['that has not come', { status: 500 }],
  ['without a number', { body: { status: 'OK', data: { invest: { account: '40701' } } } }],
])('never shows payee details of an account %s, and loads them on demand', async (_, answer) => {
  platform.current.interfere('GET /invest/api/account/details', answer);
  await open();
  await amount();
  fireEvent.press(screen.getByText('Пополнить переводом'));
  await screen.findByText('Не удалось загрузить данные');
  expect(screen.queryByText('Показать реквизиты')).toBeNull();
  platform.current.interfere('GET /invest/api/account/details', {});
  press('Повторить');
  fireEvent.press(await screen.findByText('Показать реквизиты'));
  screen.getByText('Пополнение счета инвестора 1017, без НДС');
});

it('loads the QR code with the bank details itself, because phones keep pictures that they load', async () => {
  platform.current.interfere('GET /invest/api/account/qr', { status: 500, times: 1 });
  await open();
  await amount();
  fireEvent.press(screen.getByText('Пополнить переводом'));
  fireEvent.press(await screen.findByText('Показать QR-код'));
  await screen.findByText('Не удалось загрузить данные');
  press('Повторить');
  const picture = await screen.findByLabelText('QR-код для оплаты');
  expect(picture.props.source.uri).toMatch(/^data:image\/png;base64,iVBORw0KGgo/);
});

it('explains repeated top-ups until the investor has closed the explanation', async () => {
  const [{ onboarding }] = platform.current.world.accounts;
  onboarding.steps = [];
  await open();
  await amount();
  fireEvent.press(screen.getByText('Пополнить переводом'));
  await screen.findByText('Автопополнение');
  press('Продолжить');
  fireEvent.press(screen.getByText('Пропустить обучение'));
  await waitFor(() =>
    expect(onboarding.steps).toContain(OnboardingStepKey.AutoAddFundsInstruction),
  );

  fireEvent.press(screen.getByText('Пополнить через СБП'));
  await amount();
  fireEvent.press(screen.getByText('Пополнить переводом'));
  await screen.findByText('Показать реквизиты');
  expect(screen.queryByText('Автопополнение')).toBeNull();
});

describe('what a top-up would earn', () => {
  const RATINGS = [
    { rating: 'A', min_interest_rate: 0.14, max_interest_rate: 0.16, pd: 0.02 },
    { rating: 'BB', min_interest_rate: 0.16, max_interest_rate: 0.2, pd: 0.03 },
  ];

  async function topUp(features: string[]) {
    const [account] = platform.current.world.accounts;
    account.features = features;
    account.autoinvest.strategy = null;
    const groups = RATINGS.map((record) => ({ group: record.rating, records: [record] }));
    platform.current.interfere('GET /invest/api/autoinvest/info', {
      body: { status: 'OK', groups },
    });
    await open();
    fireEvent.changeText(await amount(), '100000');
  }

  it('is shown with and without the cashback', async () => {
    await topUp(['hypothesis-income-calculator']);
    await screen.findByText(/кэшбеком/);
    await waitFor(() =>
      expect(screen.getAllByText(/₽ - /).map(({ props }) => plain(props.children))).toEqual([
        '14 418 ₽ - 20 466 ₽',
        '15 914 ₽ - 23 691 ₽',
      ]),
    );
  });

  it('is only shown to investors with this feature', async () => {
    await topUp([]);
    await act(() => eventually(() => requestsFor('features').length > 0));
    await act(() => answered(requestsFor('features')[0]));
    expect(screen.queryByText(/^Ожидаемый доход/)).toBeNull();
  });
});
