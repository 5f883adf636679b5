import { log } from '#/log';
import { askForBiometrics, getBiometricKinds } from '#/platform/biometrics';
import type { BiometricKind, BiometricResult } from '#/platform/biometricsTypes';

const NONE: readonly BiometricKind[] = [];

let known: readonly BiometricKind[] | undefined;

/** What the phone can tell its owner by. What it has is learned once; what isn't set up yet may be later. */
export async function initLocalAuthenticationAsync(): Promise<readonly BiometricKind[]> {
  known ??= await getBiometricKinds();
  return known ?? NONE;
}

/** Gives no value when there is nothing to tell the owner by. */
export async function authenticateAsync(): Promise<BiometricResult | undefined> {
  try {
    if ((await initLocalAuthenticationAsync()).length === 0) {
      return undefined;
    }
    return await askForBiometrics({
      promptMessage: 'Разблокировка приложения',
      cancelLabel: 'Использовать PIN-код',
    });
  } catch (error) {
    log.error('[PinCode:LocalAuth] Local auth failed', error);
    return { success: false, error: 'Ошибка локальной авторизации' };
  }
}
