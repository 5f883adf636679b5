import { log } from '#/log';
import {
  createPushChannel,
  dismissPush,
  presentPushes,
  setIconBadge,
} from '#/platform/notifications';
import type { Presentation, PushNotification } from '#/platform/notificationsTypes';
import { COLOR_SUCCESS } from '#/theme/colors';

/** The identifier of notifications that only change the number on the app's icon. */
const SET_BADGE_COUNT = '@@tq/setBadgeCount';

/** Shows a number on the app's icon; 0 removes it. Never throws, because not every phone can do this. */
export async function setNotificationsBadgeCount(count: number): Promise<true> {
  try {
    if (await setIconBadge(count)) {
      log.debug(`[push_notifications] Badge sets to ${count}`);
    }
  } catch (error) {
    log.warning("[push_notifications] Badge can't be set", error);
  }
  return true;
}

async function present({ request }: PushNotification): Promise<Presentation> {
  const { identifier, content } = request;
  if (identifier !== SET_BADGE_COUNT) {
    return { alert: true, sound: true, badge: true };
  }
  await setNotificationsBadgeCount(content.badge ?? 0);
  await dismissPush(identifier);
  return { alert: false, sound: false, badge: true };
}

export async function preparePresentation(): Promise<void> {
  presentPushes(present);
  await createPushChannel('default', COLOR_SUCCESS);
}
