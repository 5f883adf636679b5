/** A notification as the phone hands it over, as far as the app reads it. */
export type PushNotification = {
  /** When the phone got it, in milliseconds of the Unix epoch. */
  date: number;
  request: { identifier: string; content: { data?: unknown; badge?: number | null } };
};

/** The investor has tapped a notification. */
export type PushNotificationResponse = { notification: PushNotification };

/** How a notification is shown that arrives while the app is in use. */
export type Presentation = { alert: boolean; sound: boolean; badge: boolean };

/** Has three seconds to answer; after them, the phone shows nothing. */
export type Presenter = (notification: PushNotification) => Promise<Presentation>;
