import { appVersion } from '#/platform/appBuild';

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

/** In roubles. */
type EventMoney = { income?: number; expense?: number; revenue?: number; loss?: number };

type Event = EventMoney & {
  kind: NotificationKind;
  event_type: NotificationEventType;
  title?: string;
  date: string;
};

export type AccountNotification = Event &
  EventLoan & {
    id: number;
    /** Of a transaction. */
    operation_type?: TransactionOperationType;
    /** Of a transaction with the platform itself. */
    type?: TransactionInvestmentType;
  };

/** A labelled value; how it reads depends on its type. */
export type NotificationDataRow = {
  title: string;
  type: string;
  value?: number | string | null;
  /** Not worth a place at first sight. */
  optional?: boolean;
};

export type AccountNotificationDetails = Event & {
  id: number | string;
  loan?: EventLoan;
  items_title?: string;
  items?: readonly string[];
  data?: readonly NotificationDataRow[];
  notes?: string;
};

type ListQuery = { resolveUrl(path: string): string };

/** One page of everything that happened to the account. */
export const apiAccountNotificationsV2 = ({ resolveUrl }: ListQuery) =>
  apiGetRequest<ApiResponse<readonly AccountNotification[]> & { total?: number }>(
    resolveUrl('/account/notifications/v3'),
  );

export const apiGetAccountNotificationDetails = (id: number | string) =>
  apiGetRequest<ApiResponse<AccountNotificationDetails>>(
    useRouteTemplate('/account/notifications/{id}/details', { id }),
  );

/** Something on the home screen that the investor may want to know or do. */
export type AccountAlert = {
  /** Without one it can't be closed for good. */
  key?: string;
  title: string;
  /** A piece of HTML. */
  text: string;
  image?: string;
  start_date?: string;
  end_date?: string;
  status?: string;
  investment?: Readonly<Record<string, unknown>>;
  badge?: number;
  closable?: boolean;
  /** Comes back after it was closed. */
  important?: boolean;
  hide_mobile?: boolean;
  /** Only versions below it show the alert. */
  max_app_version?: string;
  mobile_theme?: string;
  button_text?: string;
  button_type?: string;
  button_link?: string;
};

/** The alerts stand beside the envelope's data. */
export const apiAccountAlerts = (platform: string) =>
  apiGetRequest<Omit<ApiResponse, 'data'> & { alerts?: readonly AccountAlert[] }>(
    `/account/alerts?platform=${encodeURIComponent(platform)}&version=${encodeURIComponent(appVersion())}`,
  );
