import { assembleDuck } from '../framework';

import { infoHandler, PREFIX, userHandler } from './infoHandler';
import { personalChartSettingsHandler, personalSettingsHandler } from './personalSettings';

export { getAccountId, getPhone, infoHandler, PREFIX, userHandler } from './infoHandler';
export {
  getAppReviewDetails,
  getChartSettingsState,
  getClosedAlertsState,
  getPersonalSharedSettings,
  savePersonalSettings,
} from './personalSettings';
export {
  getSharedSettings,
  sharedSettingsHandler,
  type ClosedAlertRecord,
  type PersonalSharedSettings,
  type SharedSettings,
} from './sharedSettingsHandler';

export const updatePersonalSharedSettings = personalSettingsHandler.action;
export const updatePersonalSharedChartSettings = personalChartSettingsHandler.action;

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  infoHandler,
  userHandler,
  personalSettingsHandler,
  personalChartSettingsHandler,
]);
