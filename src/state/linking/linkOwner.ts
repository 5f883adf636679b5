import { apiTokenOwner } from '#/api/profileAccount';
import { apiRefreshToken, type AuthTokenPair } from '#/api/signIn';

import { isTokenPair } from '../auth_v2/signIn';
import { isAccessDenied } from '../framework/apiErrors';

async function readOwner(tokens: AuthTokenPair) {
  const account = (await apiTokenOwner(tokens.access))?.data;
  if (!account) {
    throw new Error('The platform names no account');
  }
  return { tokens, account };
}

/**
 * Finds out whose account a sign-in link opens. Its access token is soon too old. It is then exchanged, after which only
 * the returned tokens can be used. Throws if the platform refuses the link.
 */
export async function findLinkOwner(given: AuthTokenPair) {
  try {
    return await readOwner(given);
  } catch (error) {
    if (!isAccessDenied(error)) {
      throw error;
    }
  }
  const fresh = await apiRefreshToken({ refresh: given.refresh });
  if (!isTokenPair(fresh)) {
    throw new Error('The link has expired');
  }
  return readOwner(fresh);
}
