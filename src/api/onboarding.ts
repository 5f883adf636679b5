import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';

export type AutoInvestStrategyType = 'conservative' | 'balanced' | 'aggressive';

export type OnboardingState = {
  /** The steps of the tours that the investor has seen; absent where an answer says only that it failed. */
  steps?: readonly string[];
  /** What the welcome test recommended. */
  recommended_strategy?: AutoInvestStrategyType | null;
};

export const apiGetOnboardingState = () =>
  apiGetRequest<ApiResponse<OnboardingState>>('/account/onboarding');

export const apiOnboardingMarkStepsAsComplete = (values: { keys?: readonly string[] }) =>
  apiPostRequest<ApiResponse>('/account/onboarding/steps/mark_as_completed', values);

export const apiOnboardingClearSteps = () =>
  apiPostRequest<ApiResponse>('/account/onboarding/steps/clear', {});
