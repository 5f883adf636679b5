import { apiPostWelcomeTestResponses } from '#/api/autoinvest';
import { navigate } from '#/navigation/navigate';

import {
  assembleDuck,
  fetchAndSelectHandler,
  modalHandler,
  put,
  simpleFormHandler,
  simpleSagaHandler,
  type Step,
} from '../framework';
import { onboardingHandler } from '../onboarding';
import { InvestorStage, qualHandler } from '../wizard';

export const PREFIX = 'tests';

/** The welcome test, which finds out which strategy suits the investor. */
export const welcomeTestModalHandler = modalHandler(PREFIX, 'welcome_test_modal');

/** Sends the answers to the welcome test. The recommended strategy comes with the state of the onboarding. */
export const welcomeTestFormHandler = simpleFormHandler(
  PREFIX,
  'test_welcome',
  apiPostWelcomeTestResponses,
  { onSuccessUpdate: [onboardingHandler], echo: true },
);

/** Closes the test's window, and leads the investor on to where they are in the identification. */
function* completeWelcome(): Step {
  yield* put(welcomeTestModalHandler.close());
  const stage = (yield* fetchAndSelectHandler(qualHandler))?.stage;
  const isDone = stage === InvestorStage.STATUS || stage === InvestorStage.BALANCE;
  // Not `navigateToPrivate`, which takes effect late and would cover what the closing window opens next.
  navigate(isDone ? 'main' : 'qualification');
}

const completeWelcomeHandler = simpleSagaHandler(PREFIX, 'welcome_complete', completeWelcome);

export const completeWelcomeScreen = completeWelcomeHandler.action;

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  welcomeTestFormHandler,
  welcomeTestModalHandler,
  completeWelcomeHandler,
]);
