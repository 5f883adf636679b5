import { ok, route } from '../routing';
import { CURRENCY_RATES } from '../world/currencies';

export const fundsRoutes = [
  route('GET', '/invest/api/public/currencies', {}, () => ok(CURRENCY_RATES)),
];
