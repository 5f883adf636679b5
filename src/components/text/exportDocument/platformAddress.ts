import { settings } from '#/settings';

/** Puts the platform's host before an address that the platform has sent as a mere path. */
export const completeAddress = (address: string) =>
  address.startsWith('/') ? settings.platformAddress + address : address;

/** Whether an address belongs to the platform. No other host may get the access token. */
export const isOwnAddress = (address: string) =>
  [settings.platformAddress, ...settings.otherPlatformAddresses].some((origin) =>
    completeAddress(address).startsWith(`${origin}/`),
  );
