import { persistedHandler } from '../framework';

export type ClosedAlertRecord = {
  key: string;
  /** An ISO 8601 text. */
  closed_date: string;
};

/** What one account chose for itself on this phone. */
export type PersonalSharedSettings = {
  closed_alerts?: readonly ClosedAlertRecord[];
  /** When the investor was last asked for a review in the store, in seconds of the Unix epoch. */
  app_review?: { last_remind_ts?: number };
  /** The last choices at each chart: what it shows, and of how many days. */
  chartSettings?: Readonly<Record<string, Readonly<Record<string, unknown>>>>;
  /** The server knows where this phone's notifications for the account go. */
  device_token_registered?: boolean;
  push_notifications_recommended?: boolean;
  /** In milliseconds of the Unix epoch. */
  welcome_test_open_next_time?: number;
  welcome_test_discarded_times?: number;
  isPriceChartClosed?: boolean;
  extra_frost_viewed?: boolean;
};

/** What the phone keeps through sign-outs and restarts. */
export type SharedSettings = {
  theme?: 'system' | 'light' | 'dark';
  /** Tells the server this phone from others. */
  device_uuid?: string;
  /** Where this phone's notifications go, as the server last accepted it. */
  push_notification_token?: string;
  /** The running version when the last script update was offered. */
  last_seen_version?: string;
  /** When the investor was last reminded of an update, as an ISO 8601 text. */
  deprecating_reminder_seen_date?: string;
  /** By the account's id. */
  personal?: Readonly<Record<string, PersonalSharedSettings>>;
};

/** `personal` is changed by the personal updates only. */
export const sharedSettingsHandler = persistedHandler<SharedSettings>(
  'account',
  'shared_settings',
  'shared_settings',
);

export const getSharedSettings = sharedSettingsHandler.selector;
