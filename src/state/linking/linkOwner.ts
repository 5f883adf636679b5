import { apiTokenOwner } from '#/api/profileAccount';
import { apiRefreshToken, type AuthTokenPair } from '#/api/signIn';

import { isTokenPair } from '../auth_v2/signIn';

/**
 * Finds out whose account a sign-in link opens. The link's tokens are exchanged first, and only the returned ones count:
 * its access token may belong to another account than its refresh token, which decides who is signed in. The link can't
 * be used again after that. Throws if the platform refuses it.
 */
export async function findLinkOwner({ refresh }: AuthTokenPair) {
  const answer = await apiRefreshToken({ refresh });
  // Without a new refresh token, the one that was sent stays valid.
  const tokens = { access: answer?.access, refresh: answer?.refresh || refresh };
  if (!isTokenPair(tokens)) {
    throw new Error('The link has expired');
  }
  const account = (await apiTokenOwner(tokens.access))?.data;
  if (!account) {
    throw new Error('The platform names no account');
  }
  return { tokens, account };
}
