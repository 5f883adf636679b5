import { reloadAppAsync } from 'expo';
import * as Updates from 'expo-updates';

import type { ScriptUpdateEvent, ScriptUpdateListener } from './scriptUpdateTypes';

type Context = typeof Updates.latestContext;

/**
 * The version of the newest script. It is "built-in" if the service has taken its last update back: the script that
 * came with the build is then applied like a newer one.
 */
const versionOf = ({ latestManifest }: Context) =>
  latestManifest && 'extra' in latestManifest
    ? (latestManifest.extra?.expoClient?.version ?? latestManifest.id)
    : 'built-in';

/** The package reports only states, so the event is found by comparing the state before with the current one. */
function findEvent(before: Context, now: Context): ScriptUpdateEvent | undefined {
  const error =
    (before.isChecking && !now.isChecking && now.checkError) ||
    (before.isDownloading && !now.isDownloading && now.downloadError);
  if (error) {
    return { type: 'error', message: error.message };
  }
  return before.isChecking && !now.isChecking && now.isUpdateAvailable
    ? { type: 'available', version: versionOf(now) }
    : undefined;
}

/**
 * Calls `tell` for every newer script and every failure, such as a script without a valid signature. Returns a function
 * that stops this.
 */
export function watchScriptUpdates(tell: ScriptUpdateListener): () => void {
  let last = Updates.latestContext;
  const subscription = Updates.addUpdatesStateChangeListener(({ context }) => {
    const event = findEvent(last, context);
    last = context;
    if (event) {
      tell(event);
    }
  });
  return () => subscription.remove();
}

/** Whether the service has a newer script. A build without a certificate never has one. */
export async function hasScriptUpdate(): Promise<boolean> {
  if (!Updates.isEnabled) {
    return false;
  }
  const { isAvailable, isRollBackToEmbedded } = await Updates.checkForUpdateAsync();
  return isAvailable || isRollBackToEmbedded;
}

/** The channel from which this build gets its scripts; null if it gets none. */
export const updateChannel = (): string | null => Updates.channel;

/** Fetches the newest script, which runs from the app's next start on. */
export async function downloadScriptUpdate(): Promise<void> {
  await Updates.fetchUpdateAsync();
}

/** Restarts the app with the newest script that is on the phone. */
export const reloadApp = (): Promise<void> =>
  Updates.isEnabled ? Updates.reloadAsync() : reloadAppAsync();
