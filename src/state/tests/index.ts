import { apiPostWelcomeTestResponses } from '#/api/autoinvest';
import { isInFront, navigate } from '#/routing/navigate';

import {
  assembleDuck,
  fetchAndSelectHandler,
  modalHandler,
  put,
  select,
  simpleFormHandler,
  simpleSagaHandler,
  type Step,
} from '../framework';
import { onboardingHandler } from '../onboarding';
import { InvestorStage, qualHandler } from '../wizard';
import { getKnownState } from '../wizard/wizardState';

/** The tests that investors take, and not those of the code. So far there is only the welcome test. */
export const PREFIX = 'tests';

/** The welcome test, which finds out which strategy suits the investor. */
export const welcomeTestModalHandler = modalHandler(PREFIX, 'welcome_test_modal');

/** Sends the answers to the welcome test. The recommended strategy comes with the state of the onboarding. */
export const welcomeTestFormHandler = simpleFormHandler(
  PREFIX,
  'test_welcome',
  apiPostWelcomeTestResponses,
  { onSuccessUpdate: [onboardingHandler], title: null, echo: true },
);

/**
 * Closes the test's window, and leads the investor on to where they are in the identification. If that has to be loaded
 * first, they may have gone on to something else, which then stays.
 */
function* completeWelcome(): Step {
  yield* put(welcomeTestModalHandler.close());
  const known = (yield* select(getKnownState)) ?? (yield* fetchAndSelectHandler(qualHandler));
  if (isInFront('home') || isInFront('tests-welcome')) {
    const isDone = known?.stage === InvestorStage.STATUS || known?.stage === InvestorStage.BALANCE;
    // Not `navigateToPrivate`, which takes effect late and would cover what the closing window opens next.
    navigate(isDone ? 'main' : 'qualification');
  }
}

const completeWelcomeHandler = simpleSagaHandler(PREFIX, 'welcome_complete', completeWelcome);

export const completeWelcomeScreen = completeWelcomeHandler.action;

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  welcomeTestFormHandler,
  welcomeTestModalHandler,
  completeWelcomeHandler,
]);
