import { Share } from 'react-native';

import type { Shared } from './shareTypes';
import { openSheet } from './systemSheet';

/**
 * Opens the phone's list of apps to share with. The caller isn't told whether one of them was chosen. An iPhone reports
 * nothing at all if the investor chooses an app and changes their mind there.
 */
export async function share({ message, title, url, ...options }: Shared): Promise<void> {
  await openSheet((isBack) =>
    Promise.race([Share.share({ message, title, url }, options), isBack]),
  );
}
