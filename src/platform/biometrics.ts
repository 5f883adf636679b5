import {
  authenticateAsync,
  AuthenticationType,
  cancelAuthenticate,
  hasHardwareAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';

import type { BiometricKind, BiometricPrompt, BiometricResult } from './biometricsTypes';
import { os } from './os';

/** No value while the phone has no biometrics, or its owner hasn't set them up. */
export async function getBiometricKinds(): Promise<BiometricKind[] | undefined> {
  if (!(await hasHardwareAsync()) || !(await isEnrolledAsync())) {
    return undefined;
  }
  const types = await supportedAuthenticationTypesAsync();
  return [
    ...(types.includes(AuthenticationType.FACIAL_RECOGNITION) ? (['face'] as const) : []),
    ...(types.includes(AuthenticationType.FINGERPRINT) ? (['fingerprint'] as const) : []),
  ];
}

/** The phone's own passcode doesn't count: whoever knows it may not know the PIN. */
export const askForBiometrics = (prompt: BiometricPrompt): Promise<BiometricResult> =>
  authenticateAsync({ ...prompt, disableDeviceFallback: true, fallbackLabel: '' });

/** Ends a prompt that is being shown; iOS ends its own. */
export async function cancelBiometrics() {
  if (os() === 'android') {
    await cancelAuthenticate();
  }
}
