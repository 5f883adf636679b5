import { Share } from 'react-native';

import type { Shared } from './shareTypes';

/** Opens the phone's choice of apps; whether one was chosen is nobody's business here. */
export async function share({ message, title, url, ...options }: Shared): Promise<void> {
  await Share.share({ message, title, url }, options);
}
