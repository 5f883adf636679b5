import {
  authenticateAsync,
  AuthenticationType,
  cancelAuthenticate,
  getEnrolledLevelAsync,
  hasHardwareAsync,
  isEnrolledAsync,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';

import type { BiometricKind, BiometricPrompt, BiometricResult } from './biometricsTypes';
import { os } from './os';

/**
 * Many Android phones also have a weak face unlock, which a photo may deceive. Only strong biometrics open an account.
 * An iPhone has no others.
 */
const areStrong = async () =>
  os() !== 'android' || (await getEnrolledLevelAsync()) === SecurityLevel.BIOMETRIC_STRONG;

/** The phone's kinds of biometrics; undefined if it has no strong ones, or if its owner hasn't set them up. */
export async function getBiometricKinds(): Promise<BiometricKind[] | undefined> {
  if (!(await hasHardwareAsync()) || !(await isEnrolledAsync()) || !(await areStrong())) {
    return undefined;
  }
  const types = await supportedAuthenticationTypesAsync();
  return [
    ...(types.includes(AuthenticationType.FACIAL_RECOGNITION) ? (['face'] as const) : []),
    ...(types.includes(AuthenticationType.FINGERPRINT) ? (['fingerprint'] as const) : []),
  ];
}

/**
 * Asks for the investor's face or finger. The phone's passcode isn't accepted instead, because somebody who knows it
 * may not know the app's PIN.
 */
export const askForBiometrics = (prompt: BiometricPrompt): Promise<BiometricResult> =>
  authenticateAsync({
    ...prompt,
    disableDeviceFallback: true,
    fallbackLabel: '',
    biometricsSecurityLevel: 'strong',
  });

/** Closes an open prompt on Android. On iOS the system closes it by itself. */
export async function cancelBiometrics() {
  if (os() === 'android') {
    await cancelAuthenticate();
  }
}
