import { CHANGE_ACCOUNT_ACTION } from '../auth';
import { assembleDuck, onEvery } from '../framework';

import { onboardingHandler, onboardingMarkAsCompleteFormHandler, PREFIX } from './resources';
import {
  onboardingAllSequenceHandler,
  onboardingClearStepsFormHandler,
  openTours,
  premiumOnboardingAllSequenceHandler,
} from './tours';

export {
  onboardingSequenceHandler,
  type OnboardingSequenceConfig,
  type OnboardingSequenceHandler,
} from './onboardingSequenceHandler';
export type { OnboardingSequenceState } from './position';
export {
  onboardingCompletedStepsSelector,
  onboardingHandler,
  onboardingMarkAsCompleteFormHandler,
  PREFIX,
} from './resources';
export { OnboardingStepKey } from './stepKeys';
export {
  getTour,
  onboardingAllSequenceHandler,
  onboardingClearStepsFormHandler,
  premiumOnboardingAllSequenceHandler,
} from './tours';

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    onboardingHandler,
    onboardingAllSequenceHandler,
    premiumOnboardingAllSequenceHandler,
    onboardingClearStepsFormHandler,
    onboardingMarkAsCompleteFormHandler,
  ],
  onEvery(CHANGE_ACCOUNT_ACTION, openTours),
);
