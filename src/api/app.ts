import type { DeviceKind } from '#/platform/deviceTypes';
import type { AppVersionPlatform } from '#/settingsSchema';
import type { OrNewer } from '#/utils/orNewer';
import { withLock } from '#/utils/withLock';

import {
  apiPublicGetRequest,
  type ApiResponse,
  apiPostRequest,
  apiGetRequest,
} from './client/request';
import { useRouteTemplate } from './client/route';
import { onceAtATime } from './client/session';

/** The app versions that the platform knows, each written like "2.4.7". */
export type AppVersionInfo = {
  /** Lower versions can't be used any more. */
  min_supported: string;
  /** Lower versions soon can't be used any more. */
  deprecating: string;
  latest: string;
};

const HEALTH_TIMEOUT = 5000;

export const apiGetPublicAppVersion = (platform: AppVersionPlatform) =>
  apiPublicGetRequest<ApiResponse<AppVersionInfo>>(`/public/app/version?platform=${platform}`);

/** Succeeds if the platform is up. */
export const apiHealthCheck = () =>
  apiPublicGetRequest<ApiResponse>('/health/check/v1', { timeout: HEALTH_TIMEOUT });

/** What the platform keeps about a phone and the app on it. Unknown fields are left out. */
export type DeviceRecord = {
  app_hash?: string;
  app_version?: string;
  device_uuid: string;
  device_type?: DeviceKind;
  mobile_model?: string;
  mobile_vendor?: string;
  os_name?: string;
  os_version?: string;
  /** The height and width of the screen in logical pixels. */
  screen_height: number;
  screen_width: number;
};

/** Registers the phone. Calls that come while a request is on its way share its answer. */
export const apiPostAccountDeviceRegister = withLock((record: DeviceRecord) =>
  apiPostRequest<ApiResponse>('/account/device/register', record),
);

export type AutoInvestStrategyType = 'conservative' | 'balanced' | 'aggressive';

export type OnboardingState = {
  /** The steps of the tours that the investor has seen; absent if the request has failed. */
  steps?: readonly string[];
  /** The strategy that the welcome test has recommended. */
  recommended_strategy?: OrNewer<AutoInvestStrategyType> | null;
};

export const apiGetOnboardingState = () =>
  apiGetRequest<ApiResponse<OnboardingState>>('/account/onboarding', {
    shape: { 'data?': { 'steps?': [''] } },
  });

export const apiOnboardingMarkStepsAsComplete = (values: { keys?: readonly string[] }) =>
  apiPostRequest<ApiResponse>('/account/onboarding/steps/mark_as_completed', values);

export const apiOnboardingClearSteps = () =>
  apiPostRequest<ApiResponse>('/account/onboarding/steps/clear', {});

export enum BadgeStatus {
  ACTIVE = 'active',
  SEEN = 'seen',
  DONE = 'done',
}

/** When a badge disappears. */
export enum BadgeCompleteType {
  TO_SEE = 'see',
  /** The badge stays until its task is done. The platform calls this "seen", though seeing the badge isn't enough. */
  TO_DONE = 'seen',
}

export type BadgeConfiguration = {
  id: number;
  complete_type: OrNewer<BadgeCompleteType>;
  /** The badge's place in the menus, such as "settings/autoinvest/strategies". */
  path: string;
  status: OrNewer<BadgeStatus>;
};

export type BadgeOverview = {
  /** The number on the app's icon. */
  active_count: number;
  configurations: readonly BadgeConfiguration[];
};

export const apiGetBadgeOverview = () =>
  apiGetRequest<ApiResponse<BadgeOverview>>('/account/notifications/badges', {
    shape: { 'data?': { configurations: [{ path: '' }] } },
  });

/** Marks a badge as seen. The answer holds only what has changed in the overview. */
export const apiPostBadgeMarkAsSeen = (id: number) =>
  apiPostRequest<ApiResponse<Partial<BadgeOverview>>>(
    useRouteTemplate('/account/notifications/badges/{id}/mark_seen', { id }),
    {},
    { shape: { 'data?': { 'configurations?': [{ path: '' }] } } },
  );

/** Names of features that the platform switches on for an account. This version may not know newer ones. */
export type AccountFeatures = { features: readonly string[] };

type Named = { readonly name: string };

const NAMES = { 'data?': [{ name: '' }] } as const;

export const apiGetAccountFeatures = () =>
  apiGetRequest<ApiResponse<AccountFeatures>>('/account/features', {
    shape: { 'data?': { features: [''] } },
  });

/** The events about this investor that the app is to report to the web analytics. */
export const apiGetAccountGtmEvents = onceAtATime(() =>
  apiGetRequest<ApiResponse<readonly Named[]>>('/account/gtm_events', { shape: NAMES }),
);

/** The groups of investors in which the web analytics count this one. */
export const apiGetAccountGtmGroups = onceAtATime(() =>
  apiGetRequest<ApiResponse<readonly Named[]>>('/account/gtm_groups', { shape: NAMES }),
);
