import type { DeviceKind } from '#/platform/deviceTypes';
import type { AppVersionPlatform } from '#/settingsSchema';
import { withLock } from '#/utils/withLock';

import {
  apiPublicGetRequest,
  type ApiResponse,
  apiPostRequest,
  apiGetRequest,
} from './client/request';
import { useRouteTemplate } from './client/route';
import { onceAtATime } from './client/session';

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

export type AutoInvestStrategyType = 'conservative' | 'balanced' | 'aggressive';

export type OnboardingState = {
  /** The steps of the tours that the investor has seen; absent where an answer says only that it failed. */
  steps?: readonly string[];
  /** What the welcome test recommended. */
  recommended_strategy?: AutoInvestStrategyType | null;
};

export const apiGetOnboardingState = () =>
  apiGetRequest<ApiResponse<OnboardingState>>('/account/onboarding');

export const apiOnboardingMarkStepsAsComplete = (values: { keys?: readonly string[] }) =>
  apiPostRequest<ApiResponse>('/account/onboarding/steps/mark_as_completed', values);

export const apiOnboardingClearSteps = () =>
  apiPostRequest<ApiResponse>('/account/onboarding/steps/clear', {});

export enum BadgeStatus {
  ACTIVE = 'active',
  SEEN = 'seen',
  DONE = 'done',
}

/** What makes the investor rid of a badge. */
export enum BadgeCompleteType {
  TO_SEE = 'see',
  /** Reads like the status, and yet means that seeing it isn't enough. */
  TO_DONE = 'seen',
}

export type BadgeConfiguration = {
  id: number;
  complete_type: BadgeCompleteType;
  /** Where in the menus it stands, such as "settings/autoinvest/strategies". */
  path: string;
  status: BadgeStatus;
};

export type BadgeOverview = {
  /** For the app's icon. */
  active_count: number;
  configurations: readonly BadgeConfiguration[];
};

export const apiGetBadgeOverview = () =>
  apiGetRequest<ApiResponse<BadgeOverview>>('/account/notifications/badges');

/** Gives what has changed in the overview. */
export const apiPostBadgeMarkAsSeen = (id: number) =>
  apiPostRequest<ApiResponse<Partial<BadgeOverview>>>(
    useRouteTemplate('/account/notifications/badges/{id}/mark_seen', { id }),
    {},
  );

/** Switches single elements on; more may be known to the server than to this version. */
export type AccountFeatures = { features: readonly string[] };

type Named = { readonly name: string };

export const apiGetAccountFeatures = () =>
  apiGetRequest<ApiResponse<AccountFeatures>>('/account/features');

/** What the web analytics is to be told of this investor. */
export const apiGetAccountGtmEvents = onceAtATime(() =>
  apiGetRequest<ApiResponse<readonly Named[]>>('/account/gtm_events'),
);

/** The groups of investors that this one is counted in. */
export const apiGetAccountGtmGroups = onceAtATime(() =>
  apiGetRequest<ApiResponse<readonly Named[]>>('/account/gtm_groups'),
);
