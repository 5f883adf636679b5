import { log } from '#/log';
import {
  downloadScriptUpdate,
  hasScriptUpdate,
  watchScriptUpdates,
} from '#/platform/scriptUpdates';
import type { ScriptUpdateEvent } from '#/platform/scriptUpdateTypes';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { APP_INITIALIZED } from '../app/commonActions';
import { getCurrentAppVersionRaw } from '../app_version';
import { assembleDuck, call, onEvery, put, select, type Step } from '../framework';
import { followEvents } from '../framework/store/followEvents';

import { PREFIX, updateAppBuildHandler } from './updateAppBuild';

export { PREFIX, updateAppBuildHandler } from './updateAppBuild';

/** Looks for a newer script after the app has started, so that the start doesn't wait for it. */
function* lookForUpdate(): Step {
  try {
    yield* call(hasScriptUpdate);
  } catch {
    // The update service also reports the failure as an event, which `handleUpdateEvent` logs.
  }
}

/** Downloads the first newer script that each version of the app is offered. It runs from the next start on. */
function* handleUpdateEvent(event: ScriptUpdateEvent): Step {
  if (event.type === 'error') {
    log.error(`[Updates] Error while getting new update: ${event.message}`);
    return;
  }
  const version = getCurrentAppVersionRaw();
  log.info(
    `[Updates] New update (${event.version}) are available for user with version (${version})`,
  );
  const { last_seen_version: lastSeen } = yield* select(sharedSettingsHandler.selector);
  yield* put(sharedSettingsHandler.update({ last_seen_version: version }));
  if (lastSeen === version) {
    return;
  }
  try {
    yield* call(downloadScriptUpdate);
  } catch (error) {
    log.error('[Updates] Can not fetch updates', error);
    // The next start tries again. Otherwise, a lost connection would keep the script from this version for good.
    yield* put(sharedSettingsHandler.update({ last_seen_version: lastSeen }));
  }
}

const duck = assembleDuck(PREFIX, [updateAppBuildHandler], onEvery(APP_INITIALIZED, lookForUpdate));

export const { reducer } = duck;

export function* rootSaga(): Step {
  yield* duck.rootSaga();
  yield* followEvents('script updates', watchScriptUpdates, handleUpdateEvent);
}
