import { persistedHandler } from '../framework';

export type ClosedAlertRecord = {
  key: string;
  /** When the investor closed the alert, as an ISO 8601 text. */
  closed_date: string;
};

/** The settings of one account on this phone. */
export type PersonalSharedSettings = {
  closed_alerts?: readonly ClosedAlertRecord[];
  /** When the investor was last asked for a review in the store, in seconds of the Unix epoch. */
  app_review?: { last_remind_ts?: number };
  /** The last choices at each chart, such as the number of days that it shows. */
  chartSettings?: Readonly<Record<string, Readonly<Record<string, unknown>>>>;
  /** True if the platform knows that this account wants its notifications on this phone. */
  device_token_registered?: boolean;
  /** True if a late request of an earlier sign-out may have undone that, so that this phone must be registered again. */
  device_token_withdrawn?: boolean;
  push_notifications_recommended?: boolean;
  /** When the welcome test may be offered again, in milliseconds of the Unix epoch. */
  welcome_test_open_next_time?: number;
  welcome_test_discarded_times?: number;
  isPriceChartClosed?: boolean;
  extra_frost_viewed?: boolean;
  /** The ids of the last events whose restructuring the investor has declined. */
  declined_restructurings?: readonly string[];
};

export type AwaitedPhoto = {
  account_id: number;
  /** The page's field in the form of the passport. */
  page: string;
  /** When the camera or the gallery was opened, in milliseconds of the Unix epoch. */
  since: number;
};

/** Settings that outlive sign-outs and restarts. */
export type SharedSettings = {
  theme?: 'system' | 'light' | 'dark';
  /** The id by which the platform knows this phone. */
  device_uuid?: string;
  /** The push token of this phone that the platform accepted last. */
  push_notification_token?: string;
  /** Other push tokens that the platform may have accepted, because no answer has told that it refused them. */
  possible_push_tokens?: readonly string[];
  /** The version of the app that was running when a script update was last offered. */
  last_seen_version?: string;
  /** When the investor was last reminded of an update, as an ISO 8601 text. */
  deprecating_reminder_seen_date?: string;
  /** The page of a passport that an investor is photographing, or was when the phone ended the app. */
  awaited_photo?: AwaitedPhoto;
  /** The settings of each account, by its id. */
  personal?: Readonly<Record<string, PersonalSharedSettings>>;
};

/** To change `personal`, use `savePersonalSettings`. An `update` would replace the settings of all accounts. */
export const sharedSettingsHandler = persistedHandler<SharedSettings>(
  'account',
  'shared_settings',
  'shared_settings',
);

export const getSharedSettings = sharedSettingsHandler.selector;
