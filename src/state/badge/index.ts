import { infoHandler } from '../account';
import { assembleDuck, call, onEvery, select, type Step } from '../framework';
import { updateUntilLoaded } from '../framework/form/formUpdates';
import { setNotificationsBadgeCount } from '../push_notifications';

import { badgesConfigurationHandler, badgesMarkAsSeenFormHandler, PREFIX } from './handlers';

export { evaluateBadgesCountForPath, isBadgeCompleted } from './badgeCount';
export { badgesConfigurationHandler, badgesMarkAsSeenFormHandler, PREFIX } from './handlers';
export { useBadgeCount } from './useBadgeCount';

function* updateIcon(): Step {
  const overview = yield* select(badgesConfigurationHandler.selector);
  if (overview) {
    yield* call(setNotificationsBadgeCount, overview.active_count);
  }
}

/** Loads the badges unless they are there. No screen asks for them, and so none would ask again. */
function* provideBadges(): Step {
  if ((yield* select(badgesConfigurationHandler.state)) === 'new') {
    yield* updateUntilLoaded([badgesConfigurationHandler]);
  }
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [badgesConfigurationHandler, badgesMarkAsSeenFormHandler],
  onEvery(infoHandler.FETCH_DONE, provideBadges),
  onEvery(badgesConfigurationHandler.FETCH_DONE, updateIcon),
  onEvery(badgesMarkAsSeenFormHandler.SUCCESS, updateIcon),
);
