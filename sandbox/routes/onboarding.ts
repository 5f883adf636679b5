/*
 * Keeps the onboarding steps that an investor has finished in the account itself, where they can
 * be read, added to or emptied.
 */
import { ok, Refusal, route } from '../routing';

export const onboardingRoutes = [
  route('GET', '/invest/api/account/onboarding', { private: true }, ({ account }) =>
    ok(account.onboarding),
  ),
  route(
    'POST',
    '/invest/api/account/onboarding/steps/mark_as_completed',
    { private: true },
    ({ account: { onboarding }, body: { keys } }) => {
      if (!Array.isArray(keys) || !keys.every((key) => typeof key === 'string')) {
        throw new Refusal(400, { keys: ['Ожидается список шагов'] });
      }
      // The Set drops repeated steps and keeps the first position: [a, b] with keys [b, c] becomes
      // [a, b, c]. Sending a step twice or an empty list changes nothing.
      onboarding.steps = [...new Set([...onboarding.steps, ...keys])];
      return ok(null);
    },
  ),
  route(
    'POST',
    '/invest/api/account/onboarding/steps/clear',
    { private: true },
    ({ account: { onboarding } }) => {
      onboarding.steps = [];
      return ok(null);
    },
  ),
];
