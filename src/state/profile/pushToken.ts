import { log } from '#/log';
import { showAlert } from '#/platform/alert';
import {
  askPushPermission,
  hasPushPermission,
  openPushSettings,
  readPushToken,
} from '#/platform/notifications';

export type PushTokenResult =
  | { success: true; device_token: string }
  | { success: false; error: string; isForbidden?: boolean };

async function offerSettings() {
  const answer = await showAlert({
    title: 'Уведомления Tolvaro отключены на вашем устройстве',
    message: 'Их можно включить в настройках уведомлений',
    buttons: [{ text: 'Назад', style: 'cancel' }, { text: 'Включить' }],
  });
  if (answer === 1) {
    await openPushSettings();
  }
}

async function readToken(): Promise<string | undefined> {
  try {
    const token = await readPushToken();
    if (!token) {
      log.warning('[Push] The phone has no token');
    }
    return token;
  } catch (error) {
    log.error("[Push] The token can't be read", error);
    return undefined;
  }
}

/**
 * Returns this phone's push token, which is `known` if the platform already has it. Asks the investor to allow
 * notifications, unless they have done so: they may have forbidden them since the token was noted.
 */
export async function requestPushNotificationsDeviceToken(
  known?: string,
): Promise<PushTokenResult> {
  if (!(await hasPushPermission()) && !(await askPushPermission())) {
    offerSettings().catch((error: unknown) =>
      log.error("[Push] The phone's settings can't be opened", error),
    );
    return {
      success: false,
      error: 'Необходимо разрешить приложению отправлять уведомления',
      isForbidden: true,
    };
  }
  const device_token = known || (await readToken());
  return device_token
    ? { success: true, device_token }
    : { success: false, error: 'Не удалось получить доступ к уведомлениям' };
}
