/*
 * Serves the table of currency rates without asking for an account.
 */
import { CURRENCY_RATES } from '../currencies';
import { ok, route } from '../routing';

export const currencyRoutes = [
  route('GET', '/invest/api/public/currencies', {}, () => ok(CURRENCY_RATES)),
];
