import type { DeviceKind } from '#/platform/deviceTypes';
import { withLock } from '#/utils/withLock';

import { apiPostRequest, type ApiResponse } from './client/request';

/** The phone and the app on it, as the platform keeps them; what isn't known is left out. */
export type DeviceRecord = {
  app_hash?: string;
  app_version?: string;
  device_uuid: string;
  device_type?: DeviceKind;
  mobile_model?: string;
  mobile_vendor?: string;
  os_name?: string;
  os_version?: string;
  /** In logical pixels. */
  screen_height: number;
  screen_width: number;
};

/** Who asks while a request is on its way shares its answer. */
export const apiPostAccountDeviceRegister = withLock((record: DeviceRecord) =>
  apiPostRequest<ApiResponse>('/account/device/register', record),
);
