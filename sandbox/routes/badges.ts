/*
 * Lists an account's badges and lets the investor mark one as seen. Both routes answer with the
 * same overview, so after marking a badge the caller has the new state without asking again.
 */
import { notFound, ok, route } from '../routing';
import type { Account } from '../world/world';

const overviewOf = ({ badges }: Account) => ({
  active_count: badges.filter(
    ({ status, complete_type }) =>
      status === 'active' || (status === 'seen' && complete_type === 'seen'),
  ).length,
  configurations: badges,
});

export const badgeRoutes = [
  route('GET', '/invest/api/account/notifications/badges', { private: true }, ({ account }) =>
    ok(overviewOf(account)),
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
      // Only an active badge changes. Marking one in any other status, or marking twice, leaves it
      // alone and still succeeds.
      if (badge.status === 'active') {
        badge.status = 'seen';
      }
      return ok(overviewOf(account));
    },
  ),
];
