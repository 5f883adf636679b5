import { settings } from '#/settings';

/** Puts the platform's host before an address that the platform has sent as a mere path. */
export const completeAddress = (address: string) =>
  address.startsWith('/') ? settings.platformAddress + address : address;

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
