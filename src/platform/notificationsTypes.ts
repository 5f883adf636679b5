/** What the app reads of a notification that the phone hands over. */
export type PushNotification = {
  /** When the phone received the notification, in milliseconds of the Unix epoch. */
  date: number;
  request: { identifier: string; content: { data?: unknown; badge?: number | null } };
};

/** What the phone reports when the investor taps a notification. */
export type PushNotificationResponse = { notification: PushNotification };

/** How a notification is shown that arrives while the app is in use. */
export type Presentation = { alert: boolean; sound: boolean; badge: boolean };

/** Decides how a notification is shown. If it takes longer than three seconds, the phone shows nothing. */
export type Presenter = (notification: PushNotification) => Promise<Presentation>;

/** A notification that the app itself shows, without a sound. */
export type OwnNotification = { title: string; body: string };
