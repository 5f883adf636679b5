import { ok, route } from '../routing';

export const versionRoutes = [
  route('GET', '/invest/api/public/app/version', {}, () =>
    ok({ min_supported: '1.0.0', deprecating: '1.0.0', latest: '1.0.0' }),
  ),
];
