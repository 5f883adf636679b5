import { apiOnboardingClearSteps } from '#/api/app';
import { isInFront, navigate } from '#/routing/navigate';

import { infoHandler } from '../account';
import { AccountType } from '../account/enums';
import { delayInSession, put, simpleFormHandler, type Step, type StoreState } from '../framework';

import {
  onboardingSequenceHandler,
  type OnboardingSequenceHandler,
} from './onboardingSequenceHandler';
import {
  onboardingCompletedStepsSelector,
  onboardingHandler,
  onboardingMarkAsCompleteFormHandler,
  PREFIX,
} from './resources';
import { PREMIUM_STEPS, REGULAR_STEPS } from './stepKeys';

const server = {
  apiMarkAsComplete: onboardingMarkAsCompleteFormHandler,
  completeStepsSelector: onboardingCompletedStepsSelector,
};

/** The tour of Regular accounts. */
export const onboardingAllSequenceHandler = onboardingSequenceHandler(PREFIX, 'ALL_STEPS', {
  steps: REGULAR_STEPS,
  ...server,
});

/** The tour of Premium and Ultra accounts. */
export const premiumOnboardingAllSequenceHandler = onboardingSequenceHandler(
  PREFIX,
  'ALL_STEPS_AI_PRO',
  { steps: PREMIUM_STEPS, ...server },
);

/** The tour that suits the investor's account. */
export const getTour = (state: StoreState): OnboardingSequenceHandler =>
  infoHandler.selector(state)?.account_type === AccountType.Regular
    ? onboardingAllSequenceHandler
    : premiumOnboardingAllSequenceHandler;

/** Opens both tours. The screens show only the one that suits the account. */
export function* openTours(): Step {
  yield* put(onboardingAllSequenceHandler.open());
  yield* put(premiumOnboardingAllSequenceHandler.open());
}

/** Milliseconds in which the screens can take over that no step is completed any more. */
const PAUSE = 100;

/** Starts the tours over. */
export const onboardingClearStepsFormHandler = simpleFormHandler(
  PREFIX,
  'CLEAR_STEPS',
  apiOnboardingClearSteps,
  {
    *onSuccess(): Step {
      yield* put(onboardingAllSequenceHandler.reset());
      yield* put(premiumOnboardingAllSequenceHandler.reset());
      yield* onboardingHandler.partialUpdateSaga({ steps: [] });
      yield* delayInSession(PAUSE);
      // The home screen opens a tour only when it appears, but it may have been open beneath the other screens. Whoever has
      // gone on to something else finds the tour there later.
      yield* openTours();
    },
    // The notice about a lost connection stays. Only its button looks for the connection.
    moveOn: () => isInFront('Network') || navigate('home'),
    hasErrorToast: true,
    title: 'Обучение',
    echo: true,
  },
);
