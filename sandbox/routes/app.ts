import { notFound, ok, readText, Refusal, route } from '../routing';
import type { Account } from '../world/world';

export const appRoutes = [
  route('GET', '/invest/api/public/app/version', {}, ({ world }) => ok(world.versions)),
  route('GET', '/invest/api/health/check/v1', {}, () => ok(null)),
  route('POST', '/invest/api/account/device/register', { private: true }, ({ body, world }) => {
    readText(body, 'device_uuid');
    world.registeredDevices.push(body);
    return ok(null);
  }),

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

  route('GET', '/invest/api/account/features', { private: true }, ({ account }) =>
    ok({ features: account.features }),
  ),
  route('GET', '/invest/api/account/gtm_groups', { private: true }, ({ account }) =>
    ok(account.gtm.groups),
  ),
  route('GET', '/invest/api/account/gtm_events', { private: true }, ({ account }) =>
    ok(account.gtm.events),
  ),
];

/** An account's badges, and how many of them still count as new. */
const badgeOverview = ({ badges }: Account) => ({
  active_count: badges.filter(
    ({ status, complete_type }) =>
      status === 'active' || (status === 'seen' && complete_type === 'seen'),
  ).length,
  configurations: badges,
});

export const badgeRoutes = [
  route('GET', '/invest/api/account/notifications/badges', { private: true }, ({ account }) =>
    ok(badgeOverview(account)),
  ),
  route(
    'POST',
    '/invest/api/account/notifications/badges/{id}/mark_seen',
    { private: true },
    ({ account, params }) => {
      const badge = account.badges.find(({ id }) => String(id) === params.id);
      if (!badge) {
        throw notFound();
      }
      if (badge.status === 'active') {
        badge.status = 'seen';
      }
      return ok(badgeOverview(account));
    },
  ),
];
