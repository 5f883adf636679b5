import { apiGetRequest, type ApiResponse } from './client/request';

export type AutoInvestStrategyType = 'conservative' | 'balanced' | 'aggressive';

export type OnboardingState = {
  /** The steps of the tours that the investor has seen. */
  steps: readonly string[];
  /** What the welcome test recommended. */
  recommended_strategy?: AutoInvestStrategyType | null;
};

export const apiGetOnboardingState = () =>
  apiGetRequest<ApiResponse<OnboardingState>>('/account/onboarding');
