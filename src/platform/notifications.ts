import { Linking } from 'react-native';

import { settings } from '#/settings';

import type { Presenter, PushNotificationResponse } from './notificationsTypes';
import { os } from './os';

/** Evaluated when first needed: the first screen doesn't wait for it. */
const load = () => require('expo-notifications') as typeof import('expo-notifications');

/** Decides about notifications that arrive while the app is in use; without this, the phone shows none of them. */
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

/** Android shows each notification by the rules of its channel, which the investor can change. */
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

/** Shows the system's question; whoever refused it before isn't asked again by the phone. */
export async function askPushPermission(): Promise<boolean> {
  // Android has nothing to ask for before there is a channel.
  await channel?.catch(() => {});
  return (await load().requestPermissionsAsync()).granted;
}

export const openPushSettings = (): Promise<void> => Linking.openSettings();

/** Where this phone's notifications go; nothing in a build without pushes. Raises when the phone fails. */
export async function readPushToken(): Promise<string | undefined> {
  const projectId = settings.pushProjectId;
  return projectId ? (await load().getExpoPushTokenAsync({ projectId })).data : undefined;
}

/** Gives whether the icon can show a number. */
export const setIconBadge = (count: number): Promise<boolean> => load().setBadgeCountAsync(count);

/** Tells of every tapped notification, also of the one that opened the app; returns what ends that. */
export function watchPushResponses(tell: (response: PushNotificationResponse) => void): () => void {
  const phone = load();
  /** The phone keeps the last one, and would hand it out again to the next start of the app's script. */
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
