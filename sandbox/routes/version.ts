/*
 * Hands out the `versions` of the sandbox's world without asking for a token.
 */
import { ok, route } from '../routing';

export const versionRoutes = [
  route('GET', '/invest/api/public/app/version', {}, ({ world }) => ok(world.versions)),
];
