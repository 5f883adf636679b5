import type * as Package from 'expo-notifications';

type Response = Package.NotificationResponse;
type Data = Record<string, unknown>;

/** What a test may read or set about the phone's notifications. */
export const phone = {
  token: 'token-1' as string | undefined,
  badge: 0,
  isAllowed: true,
  channels: {} as Record<string, unknown>,
  dismissed: [] as string[],
};

let handler: Package.NotificationHandler | null = null;
let last: Response | null = null;
let count = 0;
const listeners = new Set<(response: Response) => void>();

/** True while the app listens for taps on notifications. */
export const isFollowed = () => listeners.size > 0;

const notification = (identifier: string, content: object): Package.Notification => ({
  date: 1_700_000_000_000,
  request: { identifier, content, trigger: null } as Package.NotificationRequest,
});

/** Plays a notification that arrives while the app is in use. Resolves to how the app wants it shown. */
export const receive = (identifier: string, content: object) =>
  handler?.handleNotification(notification(identifier, content));

/** Plays the investor's tap on a notification. */
export function tap(data?: Data, identifier = `notification-${(count += 1)}`) {
  last = { notification: notification(identifier, { data }), actionIdentifier: 'default' };
  for (const tell of listeners) {
    tell(last);
  }
}

export const AndroidImportance = { DEFAULT: 5 };

export const setNotificationHandler = (next: typeof handler) => void (handler = next);
export const setNotificationChannelAsync = async (name: string, channel: object) =>
  void (phone.channels[name] = channel);
export const dismissNotificationAsync = async (id: string) => void phone.dismissed.push(id);
export const getPermissionsAsync = async () => ({ granted: phone.isAllowed });
export const requestPermissionsAsync = getPermissionsAsync;
export const getLastNotificationResponse = () => last;
export const clearLastNotificationResponse = () => void (last = null);

export async function getExpoPushTokenAsync() {
  if (!phone.token) {
    throw new Error('The push service is out of reach');
  }
  return { type: 'expo', data: phone.token };
}

export async function setBadgeCountAsync(badge: number) {
  phone.badge = badge;
  return true;
}

export function addNotificationResponseReceivedListener(tell: (response: Response) => void) {
  listeners.add(tell);
  return { remove: () => listeners.delete(tell) };
}
