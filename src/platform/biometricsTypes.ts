export type BiometricKind = 'face' | 'fingerprint';

export type BiometricPrompt = { promptMessage: string; cancelLabel: string };

/** The phone itself names the errors, such as "lockout", "system_cancel" and "user_cancel". */
export type BiometricResult = { success: true } | { success: false; error: string };
