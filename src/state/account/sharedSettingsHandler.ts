import { persistedHandler } from '../framework';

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
  /** What each account chose for itself on this phone, by the account's id. */
  personal?: Readonly<Record<string, Readonly<Record<string, unknown>>>>;
};

export const sharedSettingsHandler = persistedHandler<SharedSettings>(
  'account',
  'shared_settings',
  'shared_settings',
);
