import { settings } from '#/settings';

/** Puts the platform's host before an address that the platform has sent as a mere path. */
export const completeAddress = (address: string) =>
  address.startsWith('/') ? settings.platformAddress + address : address;

/** A scheme such as "https:" at the beginning of an address. In "example.ru:8080", a port stands after the colon. */
const SCHEME = /^[a-z][a-z\d+.-]*:(?!\d)/i;

/** Completes the address of a web page that somebody may have typed without its scheme, as in "example.ru". */
export function completeWebAddress(typed: string) {
  const address = typed.trim();
  return !address || address.startsWith('/') || SCHEME.test(address)
    ? completeAddress(address)
    : `http://${address}`;
}

/** Whether an address belongs to the platform. No other host may get the access token. */
export const isOwnAddress = (address: string) =>
  [settings.platformAddress, ...settings.otherPlatformAddresses].some((origin) =>
    completeAddress(address).startsWith(`${origin}/`),
  );

/** Adds the access token to an address that only a signed-in investor may open. The address must be the platform's. */
export function withAccessToken(address: string, token: string | null | undefined) {
  if (!token) {
    return address;
  }
  const separator = address.includes('?') ? '&' : '?';
  return `${address}${separator}access_token=${encodeURIComponent(token)}`;
}
