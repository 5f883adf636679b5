import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';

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
