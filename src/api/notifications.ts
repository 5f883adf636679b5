import { apiGetRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import type {
  NotificationEventType,
  NotificationKind,
  TransactionInvestmentType,
  TransactionOperationType,
} from './notificationKinds';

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
