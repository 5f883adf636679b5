import { ok, route } from '../routing';

export const accountRoutes = [
  route('GET', '/invest/api/account/info', { private: true }, ({ account }) => ok(account.info)),
];
