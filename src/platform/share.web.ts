import { showAlert } from './alert';
import type { Shared } from './shareTypes';
import { openSheet } from './systemSheet';

/** The browser shows the text that a phone would hand to another app. */
export async function share({ message, dialogTitle = '' }: Shared): Promise<void> {
  await openSheet(() => showAlert({ title: dialogTitle, message }));
}
