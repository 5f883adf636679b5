import { apiGetOnboardingState, apiOnboardingMarkStepsAsComplete } from '#/api/app';

import {
  select,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

export const PREFIX = 'onboarding';

/** Which steps of the tours the investor has seen, and the strategy that suits them. */
export const onboardingHandler = simpleApiHandler(PREFIX, 'state', apiGetOnboardingState);

/** The completed steps, or undefined until the platform has answered. */
export const onboardingCompletedStepsSelector = (state: StoreState) =>
  onboardingHandler.selector(state)?.steps;

/** Tells the platform that steps are completed. */
export const onboardingMarkAsCompleteFormHandler = simpleFormHandler(
  PREFIX,
  'MARK_AS_COMPLETE',
  apiOnboardingMarkStepsAsComplete,
  {
    *onSuccess(_, { keys = [] }): Step {
      if (keys.length > 0) {
        const steps = (yield* select(onboardingCompletedStepsSelector)) ?? [];
        yield* onboardingHandler.partialUpdateSaga({ steps: [...new Set([...steps, ...keys])] });
      }
    },
    echo: true,
  },
);
