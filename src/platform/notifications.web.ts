import { safe } from '#/utils/safe';

import { showAlert } from './alert';
import type { OwnNotification, Presenter, PushNotificationResponse } from './notificationsTypes';

/*
 * The browser gets no notifications from the platform. To play a tapped one, put it into the page's address: either a
 * screen's path, as in "/#push=market?tab_id=requests", or a whole payload, as in "/#push={"action_type":"route",…}".
 */

const MARK = '#push=';

function readPayload(text: string): unknown {
  return text.startsWith('{')
    ? JSON.parse(text)
    : { action_type: 'route', route_type: 'screen', route_path: text };
}

/** Reads the tapped notification from the page's address and removes it there, because a reload would bring it back. */
function takeResponse(): PushNotificationResponse | undefined {
  const { hash, pathname, search } = window.location;
  if (!hash.startsWith(MARK)) {
    return undefined;
  }
  window.history.replaceState(window.history.state, '', pathname + search);
  const data = safe(() => readPayload(decodeURIComponent(hash.slice(MARK.length))));
  return { notification: { date: Date.now(), request: { identifier: hash, content: { data } } } };
}

/** Calls `tell` with every tapped notification, also the one that opened the page. Returns a function to stop this. */
export function watchPushResponses(tell: (response: PushNotificationResponse) => void): () => void {
  const tellLast = () => {
    const response = takeResponse();
    if (response) {
      tell(response);
    }
  };
  window.addEventListener('hashchange', tellLast);
  tellLast();
  return () => window.removeEventListener('hashchange', tellLast);
}

export const presentPushes = (_present: Presenter) => {};

export const dismissPush = async (_identifier: string) => {};

export const createPushChannel = async (_name: string, _lightColor: string) => {};

const PERMISSION = 'push-permission';

/** With "?push=denied" in its address, the page plays an investor who has refused notifications for good. */
const isRefused = () => new URLSearchParams(window.location.search).get('push') === 'denied';

export const hasPushPermission = async (): Promise<boolean> =>
  !isRefused() && localStorage.getItem(PERMISSION) === 'granted';

async function ask(title: string): Promise<boolean> {
  const buttons = [{ text: 'Не разрешать', style: 'cancel' as const }, { text: 'Разрешить' }];
  const isGranted = (await showAlert({ title, buttons })) === 1;
  localStorage.setItem(PERMISSION, isGranted ? 'granted' : 'denied');
  return isGranted;
}

export const askPushPermission = async (): Promise<boolean> =>
  (await hasPushPermission()) ||
  (!isRefused() && (await ask('Приложение запрашивает разрешение на отправку вам уведомлений.')));

/** The browser shows a notification of the app's own as an alert. */
export async function notifyLater(content: OwnNotification, seconds: number): Promise<void> {
  setTimeout(() => void showAlert({ title: content.title, message: content.body }), seconds * 1000);
}

export async function openPushSettings(): Promise<void> {
  await ask('Настройки телефона: уведомления приложения');
}

const TOKEN = 'push-token';

/** Each browser makes up a token of its own and keeps it. */
export async function readPushToken(): Promise<string | undefined> {
  const token = localStorage.getItem(TOKEN) ?? `BrowserPushToken[${crypto.randomUUID()}]`;
  localStorage.setItem(TOKEN, token);
  return token;
}

/** Shows the number before the page's title, because a page's icon can't have one. */
export async function setIconBadge(count: number): Promise<boolean> {
  const title = document.title.replace(/^\(\d+\) /, '');
  document.title = count > 0 ? `(${count}) ${title}` : title;
  return true;
}
