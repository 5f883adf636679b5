export type DeviceKind = 'mobile' | 'tablet' | 'desktop' | 'tv';

export type DeviceTraits = {
  kind: DeviceKind | undefined;
  model: string | null;
  brand: string | null;
  osName: string | null;
  osVersion: string | null;
};
