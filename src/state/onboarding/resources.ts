import { apiGetOnboardingState, apiOnboardingMarkStepsAsComplete } from '#/api/app';

import {
  select,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

export const PREFIX = 'onboarding';

/**
 * Which steps of the tours the investor has seen, and the strategy that suits them. It is mostly loaded in the background.
 * A screen that needs it says by itself that it is missing.
 */
export const onboardingHandler = simpleApiHandler(PREFIX, 'state', apiGetOnboardingState, {
  errorHandler: { allowFeedback: false },
});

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
    isInBackground: true,
    echo: true,
  },
);
