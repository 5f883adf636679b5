import { act, fireEvent, screen } from '@testing-library/react-native';

import { navigate, navigationRef } from '#/routing/navigate';
import { OnboardingStepKey } from '#/state/onboarding';
import { COLOR_ERROR_TEXT__THEMED, COLOR_GREY_DARK__THEMED } from '#/theme';
import { accountDetails } from '#sandbox/world/accountDetails';
import { hurryPauses } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { HomeScreenHeader } from './HomeScreenHeader';

const platform = useSandbox();
useLog();

const DETAILS = 'GET /invest/api/account/details';
const DAY = 86_400_000;
const LOSS = COLOR_ERROR_TEXT__THEMED.get('light');
const MUTED = COLOR_GREY_DARK__THEMED.get('light');

beforeEach(() => {
  const steps = Object.values(OnboardingStepKey);
  platform.current.world.accounts.forEach(({ onboarding }) => onboarding.steps.push(...steps));
});

/** Lets the platform answer with other figures than usual. */
function changeDetails(summary: object, more: object = {}) {
  const details = accountDetails(platform.current.world.accounts[0]);
  platform.current.interfere(DETAILS, {
    body: {
      status: 'OK',
      data: { ...details, summary: { ...details.summary, ...summary }, ...more },
    },
  });
}

async function openHeader() {
  const screens = {
    home: <HomeScreenHeader />,
    'add-funds': <></>,
    qualification: <></>,
    profile: <></>,
  };
  await renderScreen({}, <Stack screens={screens} />);
}

const currentRoute = () => navigationRef.getCurrentRoute()?.name;

/** Holds back the account's details. The returned function releases them, and waits until the app has them. */
function holdDetails(how: { status?: number } = {}) {
  let release = () => {};
  const hold = new Promise<void>((resolve) => {
    release = resolve;
  });
  platform.current.interfere(DETAILS, { ...how, hold });
  return async () => {
    release();
    const asked = () =>
      platform.current.requests.find(({ path }) => path.endsWith('/account/details'));
    await eventually(() => asked() !== undefined);
    await act(() => answered(asked()));
  };
}

describe('the button "Пополнить"', () => {
  const press = () => fireEvent.press(screen.getByText('Пополнить'));

  it('waits for the account if it is pressed early, and then opens the screen for topping up', async () => {
    const release = holdDetails();
    await openHeader();
    press();
    expect(screen.getByRole('button', { name: 'Пополнить' })).toBeBusy();
    expect(currentRoute()).toBe('home');
    await release();
    expect(currentRoute()).toBe('add-funds');
  });

  it('opens nothing if the investor has opened another screen while waiting', async () => {
    const release = holdDetails();
    await openHeader();
    press();
    act(() => void navigate('profile'));
    await release();
    expect(currentRoute()).toBe('profile');
  });

  it.each([
    ['the investor has not finished it', undefined],
    ["the account can't be loaded", 500],
  ])('opens the identification if %s', async (_, status) => {
    platform.current.world.accounts[0].stage = 31;
    const release = holdDetails({ status });
    await openHeader();
    press();
    await release();
    expect(currentRoute()).toBe('qualification');
  });
});

it("lets the investor repeat the load of assets that can't be loaded", async () => {
  platform.current.interfere(DETAILS, { status: 500, times: 1 });
  await openHeader();
  fireEvent.press(await screen.findByText('Повторить'));
  expect(await screen.findByLabelText(/^Активы: [\d\s]+,\d\d\s₽$/)).toBeOnTheScreen();
});

const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();

describe('the profit', () => {
  it.each([
    [17, 'За 17 дней'],
    [40, 'За 1 месяц'],
    [370, 'За 12 месяцев'],
  ])('after %d days has the title "%s", and no other period to choose', async (days, period) => {
    changeDetails({ start_date: daysAgo(days) });
    await openHeader();
    expect(await screen.findByText(period)).toBeOnTheScreen();
    expect(screen.queryByText('За все время')).not.toBeOnTheScreen();
  });

  it('after more than a year changes to that of the last year by a tap, which opens no hint', async () => {
    changeDetails(
      { start_date: daysAgo(900), profit: 5000, loss: 0 },
      { summary_year: { profit: 0, loss: 200_000, yield_rate: -0.2 } },
    );
    await openHeader();
    fireEvent.press(await screen.findByText('За все время'));
    expect(screen.getByText('За год')).toBeOnTheScreen();
    expect(screen.getByText('-200 000,00 ₽ (-20,00 %)')).toHaveStyle({ color: LOSS });
    expect(screen.queryByText('Понятно')).not.toBeOnTheScreen();
  });

  it.each([
    ['less than a kopeck', { profit: 200.0004, loss: 200 }, '0,00 ₽ (0 %)'],
    ['unknown', { loss: undefined }, '- (-)'],
  ])('is grey if it is %s', async (_, summary, text) => {
    changeDetails(summary);
    await openHeader();
    expect(await screen.findByText(text)).toHaveStyle({ color: MUTED });
  });

  it("is shown in dollars by the platform's own figures, but explained in roubles", async () => {
    changeDetails({ profit: 8000, loss: 0, usd: { profit: 70, loss: 20, yield_rate: 0.015 } });
    await openHeader();
    await screen.findByText(/8 000,00 ₽/);
    fireEvent.press(screen.getByLabelText('В долларах'));
    fireEvent.press(screen.getByText('+50,00 $ (+1,50 %)'));
    expect(await screen.findByText('Процентный доход: ')).toBeOnTheScreen();
    expect(screen.getAllByText(/^\+ [\d ]+,\d\d ₽$/).length).toBeGreaterThan(1);
  });
});

it('the number of new things in the settings appears by itself if it gets lost at first', async () => {
  const badges = 'GET /invest/api/account/notifications/badges';
  // The header and the module of the badges may both ask at the start.
  platform.current.interfere(badges, { lose: 'request', times: 2 });
  hurryPauses();
  await openHeader();
  expect(await screen.findByRole('button', { name: /^Настройки, новое/ })).toBeOnTheScreen();
});
