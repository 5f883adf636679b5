import type { DeviceTraits } from './deviceTypes';
import { os } from './os';

/** A browser stands for a phone here, of no brand. */
export const deviceTraits = (): DeviceTraits => ({
  kind: 'mobile',
  model: 'Браузер',
  brand: null,
  osName: os() === 'android' ? 'Android' : 'iOS',
  osVersion: null,
});

export const deviceName = (): string => 'Браузер';
