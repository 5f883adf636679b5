import * as Device from 'expo-device';

import type { DeviceKind, DeviceTraits } from './deviceTypes';

// This is a function, because the package would otherwise be loaded together with this file.
const kinds = (): Partial<Record<Device.DeviceType, DeviceKind>> => ({
  [Device.DeviceType.PHONE]: 'mobile',
  [Device.DeviceType.TABLET]: 'tablet',
  [Device.DeviceType.DESKTOP]: 'desktop',
  [Device.DeviceType.TV]: 'tv',
});

/** What the phone says about itself. */
export const deviceTraits = (): DeviceTraits => ({
  kind: kinds()[Device.deviceType ?? Device.DeviceType.UNKNOWN],
  model: Device.modelName,
  brand: Device.brand,
  osName: Device.osName,
  osVersion: Device.osVersion,
});

/** The name that the investor gave the phone, or else its brand and model. */
export const deviceName = (): string =>
  Device.deviceName || [Device.brand, Device.modelName].filter(Boolean).join(' ');
