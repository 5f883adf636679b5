import { showAlert } from './alert';
import type { BiometricKind, BiometricPrompt, BiometricResult } from './biometricsTypes';

/** The kind of biometrics that the page's address asks for: "?biometrics=face" or "?biometrics=fingerprint". */
const KIND = new URLSearchParams(window.location.search).get('biometrics');

const isKind = (text: string | null): text is BiometricKind =>
  text === 'face' || text === 'fingerprint';

export const getBiometricKinds = async (): Promise<BiometricKind[] | undefined> =>
  isKind(KIND) ? [KIND] : undefined;

/** Shows an alert, in which a press on "Подтвердить" passes for a recognised face or finger. */
export async function askForBiometrics({
  promptMessage,
  cancelLabel,
}: BiometricPrompt): Promise<BiometricResult> {
  const answer = await showAlert({
    title: promptMessage,
    buttons: [{ text: cancelLabel, style: 'cancel' }, { text: 'Подтвердить' }],
  });
  return answer === 1 ? { success: true } : { success: false, error: 'user_cancel' };
}

export async function cancelBiometrics() {}
