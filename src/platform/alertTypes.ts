export type AlertButton = { text?: string; style?: 'cancel' | 'destructive' };

/** Android shows three buttons at most. Without buttons there is the system's single one. */
export type SystemAlert = { title: string; message?: string; buttons?: readonly AlertButton[] };

/** A button without a text is named by the system. */
export const SINGLE_BUTTON: readonly AlertButton[] = [{ style: 'cancel' }];

/** What an alert closed without a button answers. */
export const dismissedIndex = (buttons: readonly AlertButton[]) =>
  buttons.findIndex((button) => button.style === 'cancel');
