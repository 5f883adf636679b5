import type { AppVersionPlatform } from '#/settingsSchema';

import { apiPublicGetRequest, type ApiResponse } from './client/request';

/** Versions such as "2.4.7". */
export type AppVersionInfo = {
  /** Anything lower is turned away. */
  min_supported: string;
  /** Anything lower soon will be. */
  deprecating: string;
  latest: string;
};

const HEALTH_TIMEOUT = 5000;

export const apiGetPublicAppVersion = (platform: AppVersionPlatform) =>
  apiPublicGetRequest<ApiResponse<AppVersionInfo>>(`/public/app/version?platform=${platform}`);

/** Whether the server is up. */
export const apiHealthCheck = () =>
  apiPublicGetRequest<ApiResponse>('/health/check/v1', { timeout: HEALTH_TIMEOUT });
