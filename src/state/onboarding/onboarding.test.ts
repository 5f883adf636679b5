import { navigate } from '#/routing/navigate';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { CHANGE_ACCOUNT_ACTION } from '../auth';
import { getToasts, resetAccount } from '../framework';

import {
  onboardingAllSequenceHandler as regular,
  onboardingClearStepsFormHandler as clearing,
  onboardingHandler,
  onboardingMarkAsCompleteFormHandler as marking,
  premiumOnboardingAllSequenceHandler as premium,
} from './';

jest.mock('#/routing/navigate', () => ({
  ...jest.requireActual<object>('#/routing/navigate'),
  navigate: jest.fn(),
}));

const platform = useSandbox();
useLog();

/** Starts the app for an investor who has completed some steps, and opens a tour. */
async function startTour(tour: typeof regular, completed: string[] = []) {
  const { onboarding } = platform.current.world.accounts[0];
  onboarding.steps = completed;
  const app = await startStore({});
  const { dispatch, getState } = app.store;
  dispatch(onboardingHandler.fetch());
  await app.until(onboardingHandler.ready);
  dispatch(tour.open());
  /** The steps that each report to the platform has named. Reports may arrive in any order. */
  const reports = () =>
    platform.current.requests
      .filter(({ path }) => path.endsWith('/mark_as_completed'))
      .map(({ body }) => (body as { keys: string[] }).keys);
  return {
    ...app,
    onboarding,
    reports,
    press: (...buttons: ('next' | 'prev' | 'close')[]) =>
      buttons.forEach((button) => void dispatch(tour[button]())),
    reopen: () => dispatch(tour.open()),
    /** The step that is shown; null while the tour is closed, and undefined once it is over. */
    shownStep: () =>
      tour.isOpenSelector(getState()) ? tour.currentStepSelector(getState()) : null,
    storedSteps: () => onboardingHandler.selector(getState())?.steps,
  };
}

const FIRST_STEPS = [
  'DASHBOARD_WELCOME',
  'DASHBOARD_ACTIVES',
  'DASHBOARD_ACCOUNT',
  'DASHBOARD_AUTOINVEST',
];
const LAST_STEPS = [
  'DASHBOARD_WITHDRAWALS',
  'DASHBOARD_EVENTS',
  'SETTINGS',
  'MULTI_ACCESS',
  'MARKET_LOAN_REQUESTS',
  'MARKET_EXCHANGE_REQUESTS',
  'PORTFOLIO_LOAN',
];

it.each([
  {
    account: 'a Regular',
    tour: regular,
    ownSteps: [
      'AUTOINVEST_RATE_LEVELS',
      'AUTOINVEST_DIVERSIFICATION',
      'AUTOINVEST_DURATION',
      'AUTOINVEST_STRATEGIES',
    ],
  },
  {
    account: 'a Premium',
    tour: premium,
    ownSteps: ['AUTOINVEST_PRO', 'AUTOINVEST_STRATEGIES', 'AUTOINVEST_RENTIER'],
  },
])('$account account is led from the first step to the last', async ({ tour, ownSteps }) => {
  const { store, shownStep, press, reopen, reports, storedSteps, onboarding } =
    await startTour(tour);
  const steps = [...FIRST_STEPS, ...ownSteps, ...LAST_STEPS];
  const seen = steps.map((_step, index) => {
    expect(tour.isLastStepSelector(store.getState())).toBe(index === steps.length - 1);
    const step = shownStep();
    press('next');
    return step;
  });
  expect(seen).toEqual(steps);
  expect(shownStep()).toBeNull();
  expect(tour.isCompletedSelector(store.getState())).toBe(true);

  await eventually(() => storedSteps()?.length === steps.length);
  expect(new Set(onboarding.steps)).toEqual(new Set(steps));
  // Each step was reported when it was left, and all of them at the end.
  expect(reports()).toHaveLength(steps.length + 1);
  expect(reports()).toContainEqual(['PORTFOLIO_LOAN']);
  expect(reports()).toContainEqual(steps);
  reopen();
  expect(shownStep()).toBeNull();
});

it('a tour begins at the first step that is not completed, and only reports steps on the way forward', async () => {
  const completed = ['DASHBOARD_WELCOME', 'DASHBOARD_ACCOUNT', 'FROM_A_LATER_VERSION'];
  const { shownStep, press, reports, storedSteps } = await startTour(regular, completed);
  expect(shownStep()).toBe('DASHBOARD_ACTIVES');
  press('next');
  expect(shownStep()).toBe('DASHBOARD_ACCOUNT');
  press('prev', 'prev', 'prev');
  expect(shownStep()).toBe('DASHBOARD_WELCOME');
  await eventually(() => storedSteps()?.length === 4);
  expect(reports()).toEqual([['DASHBOARD_ACTIVES']]);
  expect(storedSteps()).toEqual([...completed, 'DASHBOARD_ACTIVES']);
});

it('a second press on a step that the tour has just left does not skip the next one, which nobody has seen', async () => {
  const { store, shownStep } = await startTour(regular);
  const pressTwice = (button: 'next' | 'prev', step: string) =>
    [1, 2].forEach(() => void store.dispatch(regular[button](step)));
  pressTwice('next', 'DASHBOARD_WELCOME');
  expect(shownStep()).toBe('DASHBOARD_ACTIVES');
  pressTwice('next', 'DASHBOARD_ACTIVES');
  pressTwice('prev', 'DASHBOARD_ACCOUNT');
  expect(shownStep()).toBe('DASHBOARD_ACTIVES');
});

it('a tour that was left stays closed until the tours are started over, even if the platform has not saved it', async () => {
  const app = await startTour(premium);
  const { store, until, shownStep, press, reopen, reports, storedSteps, onboarding } = app;
  const undo = platform.current.interfere(
    'POST /invest/api/account/onboarding/steps/mark_as_completed',
    { body: { status: 'error', error: 'Не сейчас' } },
  );
  press('next', 'close');
  await eventually(() => reports().length === 2);
  await answered(platform.current.requests.at(-1));
  expect(reports()[1]).toHaveLength(14);
  expect(storedSteps()).toEqual([]);
  reopen();
  expect([shownStep(), premium.isCompletedSelector(store.getState())]).toEqual([undefined, true]);
  undo();

  // The first attempt to start the tours over fails.
  platform.current.interfere('POST /invest/api/account/onboarding/steps/clear', {
    body: { status: 'error', error: 'Нет' },
    times: 1,
  });
  onboarding.steps = ['SETTINGS'];
  store.dispatch(clearing.submit({}));
  // No screen has a place for this error, so it is a toast.
  await until((state) => getToasts(state).some(({ title }) => title === 'Нет'));
  expect(premium.isCompletedSelector(store.getState())).toBe(true);
  expect(navigate).not.toHaveBeenCalled();

  store.dispatch(clearing.submit({}));
  await eventually(() => jest.mocked(navigate).mock.lastCall?.[0] === 'home');
  await until(regular.isOpenSelector);
  expect(shownStep()).toBe('DASHBOARD_WELCOME');
  expect(onboarding.steps).toEqual([]);
  expect(onboardingHandler.selector(store.getState())).toEqual({
    steps: [],
    recommended_strategy: 'balanced',
  });
});

it('a tour begins anew after a change of account', async () => {
  const { store, shownStep, press, until, reports } = await startTour(regular);
  press('next', 'next');
  await eventually(() => reports().length === 2);
  store.dispatch(resetAccount());
  expect(shownStep()).toBeNull();
  store.dispatch({ type: CHANGE_ACCOUNT_ACTION });
  await until((state) => regular.isOpenSelector(state) && premium.isOpenSelector(state));
  expect(shownStep()).toBe('DASHBOARD_WELCOME');
});

it('completed steps are stored once each, even if none were loaded before', async () => {
  const { store, until } = await startStore({});
  const storedSteps = () => onboardingHandler.selector(store.getState())?.steps;
  store.dispatch(marking.submit({ keys: ['SETTINGS', 'SETTINGS', 'USERS'] }));
  await until(storedSteps);
  expect(storedSteps()).toEqual(['SETTINGS', 'USERS']);
});
