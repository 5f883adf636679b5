export type AlertButton = { text?: string; style?: 'cancel' | 'destructive' };

/** An alert of the phone. Android shows three buttons at most. Without `buttons` there is a single one. */
export type SystemAlert = { title: string; message?: string; buttons?: readonly AlertButton[] };

/** The button of an alert that names none. It has no text here, because the phone has its own. */
export const SINGLE_BUTTON: readonly AlertButton[] = [{ style: 'cancel' }];

/** The index that counts as pressed when an alert is closed without a button. */
export const dismissedIndex = (buttons: readonly AlertButton[]) =>
  buttons.findIndex((button) => button.style === 'cancel');
