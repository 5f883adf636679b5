import { randomUUID } from 'node:crypto';

import { notFound, ok, Refusal, route } from '../routing';
import { accountDetails } from '../world/accountDetails';
import { makeAlerts } from '../world/alerts';

const MANAGER = {
  name: 'Егорова Анна Викторовна',
  phone: '79990000101',
  email: 'egorova@example.org',
  telegram_username: 'example_manager',
  // One blue point, which the app draws as large as it likes.
  image_url:
    'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
};

const STAND_IN = {
  name: 'Титов Павел Олегович',
  phone: '79990000102',
  email: 'titov@example.org',
  substitute_to: MANAGER.name,
};

const OUTSIDE_SERVICES = new Set(['useresponse']);

export const accountRoutes = [
  route('GET', '/invest/api/account/info', { private: true }, ({ account }) => ok(account.info)),
  route('GET', '/invest/api/account/users', { private: true }, ({ world }) =>
    ok({ investors: world.accounts.map(({ info: { id, name } }) => ({ id, name })) }),
  ),
  route('GET', '/invest/api/account/details', { private: true }, ({ account }) =>
    ok(accountDetails(account)),
  ),
  // She is away, except for investors with a higher tariff.
  route('GET', '/invest/api/account/manager', { private: true }, ({ account }) =>
    ok(account.info.account_type > 10 ? MANAGER : STAND_IN),
  ),
  route('GET', '/invest/api/account/alerts', { private: true }, ({ account, world, query }) => {
    if (!/^(ios|android|gallery)$/.test(query.platform ?? '') || query.version === undefined) {
      throw new Refusal(400, { detail: 'Не указаны платформа и версия приложения' });
    }
    return { status: 'OK', alerts: makeAlerts(account, world, query) };
  }),
  route('GET', '/invest/api/account/features', { private: true }, ({ account }) =>
    ok({ features: account.features }),
  ),
  route('GET', '/invest/api/account/gtm_groups', { private: true }, ({ account }) =>
    ok(account.gtm.groups),
  ),
  route('GET', '/invest/api/account/gtm_events', { private: true }, ({ account }) =>
    ok(account.gtm.events),
  ),
  route('POST', '/invest/api/account/sso/{service}', { private: true }, ({ params }) => {
    if (!OUTSIDE_SERVICES.has(params.service)) {
      throw notFound();
    }
    return ok({ url: `https://feedback.example/sign-in?ticket=${randomUUID()}` });
  }),
];
