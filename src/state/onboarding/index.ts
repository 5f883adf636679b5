import { apiGetOnboardingState } from '../../api/onboarding';
import { assembleDuck, simpleApiHandler } from '../framework';

export const PREFIX = 'onboarding';

/** Which steps of the tours the investor has seen, and the strategy that suits them. */
export const onboardingHandler = simpleApiHandler(PREFIX, 'state', apiGetOnboardingState);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [onboardingHandler]);
