import { navigate } from '#/navigation/navigate';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { CHANGE_ACCOUNT_ACTION } from '../auth';
import { resetAccount } from '../framework';

import {
  onboardingAllSequenceHandler as regular,
  onboardingClearStepsFormHandler as clearing,
  onboardingHandler,
  onboardingMarkAsCompleteFormHandler as marking,
  premiumOnboardingAllSequenceHandler as premium,
} from './';

jest.mock('#/navigation/navigate', () => ({
  ...jest.requireActual<object>('../../navigation/navigate'),
  navigate: jest.fn(),
}));

const platform = useSandbox();
useLog();

/** The first account, which has completed these steps. */
async function startTour(tour: typeof regular, completed: string[] = []) {
  const { onboarding } = platform.current.world.accounts[0];
  onboarding.steps = completed;
  const app = await startStore({});
  const { dispatch, getState } = app.store;
  dispatch(onboardingHandler.fetch());
  await app.until(onboardingHandler.ready);
  dispatch(tour.open());
  /** What was told to the platform, in any order: several answers may be on their way at once. */
  const reports = () =>
    platform.current.requests
      .filter(({ path }) => path.endsWith('/mark_as_completed'))
      .map(({ body }) => (body as { keys: string[] }).keys);
  return {
    ...app,
    onboarding,
    reports,
    go: (...steps: ('next' | 'prev' | 'close' | 'open')[]) =>
      steps.forEach((step) => void dispatch(tour[step]())),
    shown: () => (tour.isOpenSelector(getState()) ? tour.currentStepSelector(getState()) : null),
    held: () => onboardingHandler.selector(getState())?.steps,
  };
}

it.each([
  [
    'Regular',
    regular,
    'DASHBOARD_WELCOME DASHBOARD_ACTIVES DASHBOARD_ACCOUNT DASHBOARD_AUTOINVEST AUTOINVEST_RATE_LEVELS AUTOINVEST_DIVERSIFICATION AUTOINVEST_DURATION AUTOINVEST_STRATEGIES DASHBOARD_WITHDRAWALS DASHBOARD_EVENTS SETTINGS MULTI_ACCESS MARKET_LOAN_REQUESTS MARKET_EXCHANGE_REQUESTS PORTFOLIO_LOAN',
  ],
  [
    'Premium',
    premium,
    'DASHBOARD_WELCOME DASHBOARD_ACTIVES DASHBOARD_ACCOUNT DASHBOARD_AUTOINVEST AUTOINVEST_PRO AUTOINVEST_STRATEGIES AUTOINVEST_RENTIER DASHBOARD_WITHDRAWALS DASHBOARD_EVENTS SETTINGS MULTI_ACCESS MARKET_LOAN_REQUESTS MARKET_EXCHANGE_REQUESTS PORTFOLIO_LOAN',
  ],
])('leads a %s account from the first step to the last, and ends there', async (_, tour, way) => {
  const { store, shown, go, reports, held, onboarding } = await startTour(tour);
  const steps = way.split(' ');
  const seen = steps.map((_step, index) => {
    expect(tour.isLastStepSelector(store.getState())).toBe(index === steps.length - 1);
    const step = shown();
    go('next');
    return step;
  });
  expect(seen).toEqual(steps);
  expect(shown()).toBeNull();
  expect(tour.isCompletedSelector(store.getState())).toBe(true);

  await eventually(() => held()?.length === steps.length);
  expect(new Set(onboarding.steps)).toEqual(new Set(steps));
  expect(reports()).toHaveLength(steps.length + 1);
  expect(reports()).toContainEqual(['PORTFOLIO_LOAN']);
  expect(reports()).toContainEqual(steps);
  go('open');
  expect(shown()).toBeNull();
});

it('goes on at the first step that the platform lacks, and back without telling it', async () => {
  const completed = ['DASHBOARD_WELCOME', 'DASHBOARD_ACCOUNT', 'FROM_A_LATER_VERSION'];
  const { shown, go, reports, held } = await startTour(regular, completed);
  expect(shown()).toBe('DASHBOARD_ACTIVES');
  go('next');
  expect(shown()).toBe('DASHBOARD_ACCOUNT');
  go('prev', 'prev', 'prev');
  expect(shown()).toBe('DASHBOARD_WELCOME');
  await eventually(() => held()?.length === 4);
  expect(reports()).toEqual([['DASHBOARD_ACTIVES']]);
  expect(held()).toEqual([...completed, 'DASHBOARD_ACTIVES']);
});

it('ends for good when it is left, also if the platform did not hear of it, until it is started over', async () => {
  const { store, until, shown, go, reports, held, onboarding } = await startTour(premium);
  const restore = platform.current.interfere(
    'POST /invest/api/account/onboarding/steps/mark_as_completed',
    { body: { status: 'error', error: 'Не сейчас' } },
  );
  go('next', 'close');
  await eventually(() => reports().length === 2);
  await answered(platform.current.requests.at(-1));
  expect(reports()[1]).toHaveLength(14);
  expect(held()).toEqual([]);
  go('open');
  expect([shown(), premium.isCompletedSelector(store.getState())]).toEqual([undefined, true]);
  restore();

  const clear = 'POST /invest/api/account/onboarding/steps/clear';
  platform.current.interfere(clear, { body: { status: 'error', error: 'Нет' }, times: 1 });
  onboarding.steps = ['SETTINGS'];
  store.dispatch(clearing.submit({}));
  await until((state) => clearing.formError(state) === 'Нет');
  expect(premium.isCompletedSelector(store.getState())).toBe(true);
  expect(navigate).not.toHaveBeenCalled();

  store.dispatch(clearing.submit({}));
  await eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'home');
  await until(regular.isOpenSelector);
  expect(shown()).toBe('DASHBOARD_WELCOME');
  expect(onboarding.steps).toEqual([]);
  expect(onboardingHandler.selector(store.getState())).toEqual({
    steps: [],
    recommended_strategy: 'balanced',
  });
});

it("begins anew for another of the investor's accounts", async () => {
  const { store, shown, go, until, reports } = await startTour(regular);
  go('next', 'next');
  await eventually(() => reports().length === 2);
  store.dispatch(resetAccount());
  expect(shown()).toBeNull();
  store.dispatch({ type: CHANGE_ACCOUNT_ACTION });
  await until((state) => regular.isOpenSelector(state) && premium.isOpenSelector(state));
  expect(shown()).toBe('DASHBOARD_WELCOME');
});

it('adds each key once, whether anything was known before or not', async () => {
  const { store, until } = await startStore({});
  const steps = () => onboardingHandler.selector(store.getState())?.steps;
  store.dispatch(marking.submit({ keys: ['SETTINGS', 'SETTINGS', 'USERS'] }));
  await until(steps);
  expect(steps()).toEqual(['SETTINGS', 'USERS']);
});
