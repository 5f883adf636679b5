import { appVersion } from '#/platform/appBuild';
import type { OrNewer } from '#/utils/orNewer';

import { apiGetRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import type {
  NotificationEventType,
  NotificationKind,
  TransactionInvestmentType,
  TransactionOperationType,
} from './homeNotificationKinds';

/** The loan that an event is about. */
type EventLoan = {
  loan_id?: number;
  loan_name?: string;
  loan_isin?: string;
  company?: string;
  image_url?: string;
  preview_url?: string;
  preview_small_url?: string;
};

/** The money that an event has moved, in roubles. */
type EventMoney = { income?: number; expense?: number; revenue?: number; loss?: number };

type Event = EventMoney & {
  kind: OrNewer<NotificationKind>;
  event_type: OrNewer<NotificationEventType>;
  title?: string;
  date: string;
};

export type AccountNotification = Event &
  EventLoan & {
    id: number;
    /** Only transactions have this field. */
    operation_type?: OrNewer<TransactionOperationType>;
    /** Only transactions with the platform itself have this field. */
    type?: OrNewer<TransactionInvestmentType>;
  };

/** A value with its title, as the details of an event show it. The type says how the value is written. */
export type NotificationDataRow = {
  title: string;
  type: string;
  value?: number | string | null;
  /** True if the row is to be shown only when the investor wants to see more. */
  optional?: boolean;
};

export type AccountNotificationDetails = Event & {
  id: number | string;
  loan?: EventLoan & { loan_id: number };
  items_title?: string;
  items?: readonly string[];
  data?: readonly NotificationDataRow[];
  notes?: string;
};

type ListQuery = { resolveUrl(path: string): string };

/** Loads one page of the list of everything that happened to the account. */
export const apiAccountNotificationsV2 = ({ resolveUrl }: ListQuery) =>
  apiGetRequest<ApiResponse<readonly AccountNotification[]> & { total?: number }>(
    resolveUrl('/account/notifications/v3'),
  );

export const apiGetAccountNotificationDetails = (id: number | string) =>
  apiGetRequest<ApiResponse<AccountNotificationDetails>>(
    useRouteTemplate('/account/notifications/{id}/details', { id }),
    { shape: { 'data?': { 'loan?': {}, 'items?': [''], 'data?': [{}] } } },
  );

/** A card on the home screen that tells the investor something, or asks for an action. */
export type AccountAlert = {
  /** By this key the app remembers that the investor has closed the alert. An alert without a key can't be closed. */
  key?: string;
  title: string;
  /** The text is written in HTML. */
  text?: string;
  image?: string;
  start_date?: string;
  end_date?: string;
  status?: string;
  investment?: Readonly<Record<string, unknown>>;
  badge?: number;
  closable?: boolean;
  /** True if the alert is shown again some time after it was closed. */
  important?: boolean;
  hide_mobile?: boolean;
  /** Only app versions below this one show the alert. */
  max_app_version?: string;
  mobile_theme?: string;
  button_text?: string;
  button_type?: string;
  button_link?: string;
};

/** Loads the alerts of the home screen. In this answer they aren't in `data`, but beside it. */
export const apiAccountAlerts = (platform: string) =>
  apiGetRequest<Omit<ApiResponse, 'data'> & { alerts?: readonly AccountAlert[] }>(
    `/account/alerts?platform=${encodeURIComponent(platform)}&version=${encodeURIComponent(appVersion())}`,
    { shape: { 'alerts?': [{ 'text?': '', 'button_link?': '' }] } },
  );
