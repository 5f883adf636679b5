/*
 * Answers health checks with an empty success and needs no account.
 */
import { ok, route } from '../routing';

export const healthRoutes = [route('GET', '/invest/api/health/check/v1', {}, () => ok(null))];
