import { showAlert } from './alert';
import type { Shared } from './shareTypes';

/** The browser shows what the phone would hand over. */
export async function share({ message, dialogTitle = '' }: Shared): Promise<void> {
  await showAlert({ title: dialogTitle, message });
}
