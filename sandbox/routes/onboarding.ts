import { ok, route } from '../routing';

export const onboardingRoutes = [
  route('GET', '/invest/api/account/onboarding', { private: true }, ({ account }) =>
    ok(account.onboarding),
  ),
];
