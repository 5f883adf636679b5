import type { AuthTokenPair } from '#/api/signIn';

/** Both find the path and the query: of a web address, and of one with the app's own scheme, which has no host. */
const WEB_PATH = /^https?:\/\/[^/?#]*\/?([^?#]*)\??([^#]*)/i;
const OWN_PATH = /^[a-z][a-z\d+.-]*:\/*([^?#]*)\??([^#]*)/i;

/** Reads the tokens of a sign-in link. Returns undefined for any other link. */
export function readSignInLink(address: string): AuthTokenPair | undefined {
  const [, path = '', query = ''] = WEB_PATH.exec(address) ?? OWN_PATH.exec(address) ?? [];
  if (path.replace(/\/$/, '') !== 'login') {
    return undefined;
  }
  const values = new URLSearchParams(query);
  const access = values.get('access_token');
  const refresh = values.get('refresh_token');
  return access && refresh ? { access, refresh } : undefined;
}
