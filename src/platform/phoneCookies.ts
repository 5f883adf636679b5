import { TurboModuleRegistry, type TurboModule } from 'react-native';

import { sleep } from '#/utils/sleep';

/** The phone's own module for requests. The cookies of `fetch` are kept with its own. */
type Network = TurboModule & { clearCookies(tell: (isDone: boolean) => void): void };

/** An Android phone whose browser component is missing never tells that it is done. */
const PATIENCE = 1000;

/** Makes the phone forget the cookies of all requests. */
export async function forgetCookies(): Promise<void> {
  const network = TurboModuleRegistry.getEnforcing<Network>('Networking');
  const done = new Promise<boolean>((resolve) => {
    network.clearCookies(resolve);
  });
  await Promise.race([done, sleep(PATIENCE)]);
}
