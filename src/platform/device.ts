import * as Device from 'expo-device';

/** What the investor knows the phone by. */
export const deviceName = (): string =>
  Device.deviceName ?? [Device.brand, Device.modelName].filter(Boolean).join(' ');
