import { Dimensions } from 'react-native';

import type { DeviceRecord } from '#/api/app';
import { appVersion, gitHash } from '#/platform/appBuild';
import { deviceTraits } from '#/platform/device';

export function makeDeviceRecord(device_uuid: string): DeviceRecord {
  const { kind, model, brand, osName, osVersion } = deviceTraits();
  const { width, height } = Dimensions.get('screen');
  return {
    app_hash: gitHash() || undefined,
    app_version: appVersion() || undefined,
    device_uuid,
    device_type: kind,
    mobile_model: model || undefined,
    mobile_vendor: brand || undefined,
    os_name: osName || undefined,
    os_version: osVersion || undefined,
    screen_height: Math.floor(height),
    screen_width: Math.floor(width),
  };
}
