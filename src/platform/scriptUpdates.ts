import { reloadAppAsync } from 'expo';
import * as Updates from 'expo-updates';

import type { ScriptUpdateEvent, ScriptUpdateListener } from './scriptUpdateTypes';

type Context = typeof Updates.latestContext;

/** The service may also take its last update back, which is applied like a newer one. */
const versionOf = ({ latestManifest }: Context) =>
  latestManifest && 'extra' in latestManifest
    ? (latestManifest.extra?.expoClient?.version ?? latestManifest.id)
    : 'built-in';

/** The package tells of states only. What has just happened lies between two of them. */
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

/** Tells of every newer script, and of every failure: a script without a good signature is one. */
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

/** Whether the service has a newer script; a build without a certificate never has one. */
export async function hasScriptUpdate(): Promise<boolean> {
  if (!Updates.isEnabled) {
    return false;
  }
  const { isAvailable, isRollBackToEmbedded } = await Updates.checkForUpdateAsync();
  return isAvailable || isRollBackToEmbedded;
}

/** Fetches the newest script, which the next start runs. */
export async function downloadScriptUpdate(): Promise<void> {
  await Updates.fetchUpdateAsync();
}

/** Starts the app's script anew, the newest that is on the phone. */
export const reloadApp = (): Promise<void> =>
  Updates.isEnabled ? Updates.reloadAsync() : reloadAppAsync();
