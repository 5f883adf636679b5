import type { AuthTokenPair } from '#/api/signIn';

/** What stands after the host of a page; an address of the app's own kind has no host. */
const WEB_PATH = /^https?:\/\/[^/?#]*\/?([^?#]*)\??([^#]*)/i;
const OWN_PATH = /^[a-z][a-z\d+.-]*:\/*([^?#]*)\??([^#]*)/i;

/** The tokens that a link signs in with; none in any other link. */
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
