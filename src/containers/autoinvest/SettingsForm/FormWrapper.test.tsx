import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import {
  autoInvestSettingsHandler,
  autoInvestStrategyWarningModalConfirm,
  autoInvestStrategyWarningModalHandler,
} from '#/state/autoinvest';
import { renderScreen } from '#test/renderScreen';
import { answered, settled, useLog, useSandbox } from '#test/testStore';

import { FormWrapper } from './FormWrapper';

const platform = useSandbox();
useLog();

/** Opens the settings of a Regular account. Its free money includes what is in the Safe. */
async function open(money: { free: number; safe: number }, enabled = true) {
  const [account] = platform.current.world.accounts;
  account.info.account_type = AccountType.Regular;
  account.contracts = [];
  Object.assign(account.money, money);
  account.autoinvest.enabled = enabled;
  await renderScreen({}, <FormWrapper />);
  await screen.findByText('Ожидаемый доход');
}

const numberIn = (text: unknown) => Number.parseInt(String(text).replace(/\D/g, ''), 10);

it('the forecast is about the money outside the Safe', async () => {
  await open({ free: 60_000, safe: 20_000 });
  const [income, capital] = screen
    .getAllByText(/₽ - /)
    .map(({ props }) => numberIn(String(props.children).split(' - ')[0]));
  expect(income).toBeGreaterThan(0);
  expect(Math.abs(capital! - income! - 40_000)).toBeLessThanOrEqual(1);
});

it('warns of shares that are too small to invest', async () => {
  await open({ free: 4000, safe: 0 });
  expect(screen.getAllByText(/^Минимальная сумма инвестиции 100 рублей/)).not.toHaveLength(0);
});

it('nothing can be switched, moved or saved while autoinvest is off', async () => {
  await open({ free: 60_000, safe: 0 }, false);
  const controls = [
    screen.getByRole('button', { name: 'Сохранить' }),
    screen.getByLabelText('Срок займов до'),
    ...screen.getAllByRole('switch'),
  ];
  controls.forEach((control) => expect(control).toBeDisabled());
});

describe('after a change on the website, the form', () => {
  const SETTINGS = 'GET /invest/api/autoinvest/settings';
  const save = () => screen.getByRole('button', { name: 'Сохранить' });
  const toggle = (name: string) => screen.findByRole('switch', { name });
  const edits = () => platform.current.requests.filter(({ path }) => path.endsWith('/edit'));

  /** Loads the settings into the app, then puts money into the Safe and chooses a strategy without it. */
  async function change(type: number = AccountType.Regular) {
    const [{ info, money, autoinvest }] = platform.current.world.accounts;
    info.account_type = type;
    money.free = 90_000;
    autoinvest.strategy = null;
    Object.assign(autoinvest.values, { safe_enabled: false, safe: 0 });
    const app = await renderScreen({}, <></>);
    const known = [infoHandler, autoInvestSettingsHandler];
    known.forEach(({ fetch }) => app.dispatch(fetch()));
    await act(() => app.until((state) => known.every(({ ready }) => ready(state))));
    autoinvest.strategy = 'balanced';
    autoinvest.values = { ...autoinvest.values, safe_enabled: true, safe: 50_000 };
    return { ...app, autoinvest, open: () => app.redraw(<FormWrapper />) };
  }

  it.each([
    ['Regular', AccountType.Regular],
    ['Premium', AccountType.Premium],
  ])('saves only what the investor has set, for %s', async (_, type) => {
    const { open: draw, autoinvest, dispatch, until } = await change(type);
    let release = () => {};
    const hold = new Promise<void>((resolve) => (release = resolve));
    platform.current.interfere(SETTINGS, { hold });
    draw();
    fireEvent.press(await toggle('АИ на вторичном рынке'));
    expect(save()).toBeBusy();
    fireEvent.press(save());
    await settled();
    expect(edits()).toEqual([]);

    release();
    await waitFor(() => expect(save()).toBeEnabled());
    expect(await toggle('Сейф')).toBeChecked();
    fireEvent.press(save());
    await act(() => until(autoInvestStrategyWarningModalHandler.isOpen));
    dispatch(autoInvestStrategyWarningModalConfirm());
    await waitFor(() => expect(edits()).toHaveLength(1));
    await act(() => answered(edits()[0]));
    expect(autoinvest.values).toMatchObject({
      safe_enabled: true,
      safe: 50_000,
      market_loans: { enable: true },
    });
  });

  it.each([
    ['lost', { lose: 'request' }, 'Не удалось загрузить данные'],
    ['refused', { body: { status: 'error', error: 'Попробуйте позже' } }, 'Попробуйте позже'],
  ] as const)('says why it saves nothing if the new settings are %s', async (_, how, text) => {
    const { open: draw } = await change();
    const undo = platform.current.interfere(SETTINGS, how);
    draw();
    await screen.findByText(text);
    expect(save()).toBeDisabled();
    undo();
    fireEvent.press(screen.getByText('Повторить'));
    await waitFor(() => expect(save()).toBeEnabled());
    expect(await toggle('Сейф')).toBeChecked();
    expect(screen.queryByText(text)).toBeNull();
  });

  it('needs nothing but the settings', async () => {
    const { open: draw, dispatch } = await change();
    draw();
    await waitFor(() => expect(save()).toBeEnabled());
    platform.current.interfere('GET /invest/api/account/info', { delay: 60_000 });
    dispatch(infoHandler.fetchUpdate());
    expect(save()).toBeEnabled();
  });
});
