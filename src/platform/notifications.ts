import { Linking } from 'react-native';

import { log } from '#/log';
import { settings } from '#/settings';

import type { OwnNotification, Presenter, PushNotificationResponse } from './notificationsTypes';
import { os } from './os';

/** Loads the package when it is first needed, so that the first screen doesn't wait for it. */
const load = () => require('expo-notifications') as typeof import('expo-notifications');

/** Lets `present` decide about notifications that arrive while the app is in use. Otherwise the phone shows none. */
export function presentPushes(present: Presenter) {
  load().setNotificationHandler({
    handleNotification: async (notification) => {
      const { alert, sound, badge } = await present(notification);
      return {
        shouldShowBanner: alert,
        shouldShowList: alert,
        shouldPlaySound: sound,
        shouldSetBadge: badge,
      };
    },
  });
}

export const dismissPush = (identifier: string): Promise<void> =>
  load().dismissNotificationAsync(identifier);

let channel: Promise<unknown> | undefined;

/**
 * Creates a notification channel, which only Android has. It shows notifications by the rules of their channel, and the
 * investor can change these.
 */
export async function createPushChannel(name: string, lightColor: string): Promise<void> {
  if (os() === 'android') {
    const { AndroidImportance, setNotificationChannelAsync } = load();
    const importance = AndroidImportance.DEFAULT;
    channel = setNotificationChannelAsync(name, { name, importance, lightColor, showBadge: true });
    await channel;
  }
}

export const hasPushPermission = async (): Promise<boolean> =>
  (await load().getPermissionsAsync()).granted;

/** Shows the phone's own question. The phone may not ask again once the investor has refused. */
export async function askPushPermission(): Promise<boolean> {
  // Android doesn't show its question before there is a channel.
  await channel?.catch(() => {});
  try {
    return (await load().requestPermissionsAsync()).granted;
  } catch (error) {
    // This is how an iPhone may answer if notifications are off in its settings.
    log.warning("[notifications] The phone doesn't ask for the permission", error);
    return false;
  }
}

/** Shows a notification of the app's own after some seconds. */
export async function notifyLater(content: OwnNotification, seconds: number): Promise<void> {
  const { SchedulableTriggerInputTypes, scheduleNotificationAsync } = load();
  await scheduleNotificationAsync({
    content: { ...content, sound: false },
    trigger: { type: SchedulableTriggerInputTypes.TIME_INTERVAL, seconds, repeats: false },
  });
}

export const openPushSettings = (): Promise<void> => Linking.openSettings();

/**
 * The token by which the push service reaches this phone; undefined in a build without push notifications. Rejects if
 * the phone can't get a token.
 */
export async function readPushToken(): Promise<string | undefined> {
  const projectId = settings.pushProjectId;
  return projectId ? (await load().getExpoPushTokenAsync({ projectId })).data : undefined;
}

/** Shows a number on the app's icon; 0 removes it. Returns whether the phone can do that. */
export const setIconBadge = (count: number): Promise<boolean> => load().setBadgeCountAsync(count);

/**
 * Calls `tell` with every tapped notification, also the one that opened the app. Returns a function that stops this.
 */
export function watchPushResponses(tell: (response: PushNotificationResponse) => void): () => void {
  const phone = load();
  /**
   * The phone keeps the last tapped notification. Unless it is cleared, the app would get it again at its next start.
   */
  const tellLast = () => {
    const response = phone.getLastNotificationResponse();
    if (response) {
      phone.clearLastNotificationResponse();
      tell(response);
    }
  };
  const subscription = phone.addNotificationResponseReceivedListener(tellLast);
  tellLast();
  return () => subscription.remove();
}
