import { ok, route } from '../routing';

export const accountRoutes = [
  route('GET', '/invest/api/account/info', { private: true }, ({ account }) => ok(account.info)),
  route('GET', '/invest/api/account/users', { private: true }, ({ world }) =>
    ok({ investors: world.accounts.map(({ info: { id, name } }) => ({ id, name })) }),
  ),
];
