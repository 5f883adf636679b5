import { Share } from 'react-native';

import type { Shared } from './shareTypes';

/** Opens the phone's list of apps to share with. The caller isn't told whether one of them was chosen. */
export async function share({ message, title, url, ...options }: Shared): Promise<void> {
  await Share.share({ message, title, url }, options);
}
