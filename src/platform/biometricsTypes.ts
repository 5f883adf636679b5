export type BiometricKind = 'face' | 'fingerprint';

export type BiometricPrompt = { promptMessage: string; cancelLabel: string };

/** Errors are named by the system, such as "lockout", "system_cancel" and "user_cancel". */
export type BiometricResult = { success: true } | { success: false; error: string };
