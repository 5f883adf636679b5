import type { DeviceTraits } from './deviceTypes';
import { os } from './os';

/** The browser passes for a phone without a brand. */
export const deviceTraits = (): DeviceTraits => ({
  kind: 'mobile',
  model: 'Браузер',
  brand: null,
  osName: os() === 'android' ? 'Android' : 'iOS',
  osVersion: null,
});

export const deviceName = (): string => 'Браузер';
