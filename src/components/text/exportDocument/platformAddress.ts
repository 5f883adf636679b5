import { settings } from '#/settings';

/** The server writes addresses on its own web host as paths. */
export const completeAddress = (address: string) =>
  address.startsWith('/') ? settings.platformAddress + address : address;

/** Whether the platform itself answers there, so that the access token may go along. */
export const isOwnAddress = (address: string) =>
  [settings.platformAddress, ...settings.otherPlatformAddresses].some((origin) =>
    completeAddress(address).startsWith(`${origin}/`),
  );
