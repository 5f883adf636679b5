import { log } from '#/log';
import { askForBiometrics, getBiometricKinds } from '#/platform/biometrics';
import type { BiometricKind, BiometricResult } from '#/platform/biometricsTypes';

const NONE: readonly BiometricKind[] = [];

let known: readonly BiometricKind[] | undefined;

/**
 * Returns the kinds of biometrics that the phone's owner has set up. An empty answer isn't remembered, because the
 * owner may set some up later.
 */
export async function initLocalAuthenticationAsync(): Promise<readonly BiometricKind[]> {
  known ??= await getBiometricKinds();
  return known ?? NONE;
}

/** Asks for the owner's face or finger. Returns undefined if the phone can't recognise them. */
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
