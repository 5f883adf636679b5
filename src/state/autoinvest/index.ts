import { assembleDuck, onEvery, put, select, type Step } from '../framework';

import { autoInvestCalculatorStateHandler } from './calculator';
import { autoInvestHandler } from './edit';
import {
  autoInvestInfoHandler,
  autoInvestSettingsHandler,
  autoInvestStrategiesInfoHandler,
  getAutoinvestSettings,
  PREFIX,
} from './resources';
import {
  autoInvestRatingsWarningModalHandler,
  autoInvestStrategyResetModalHandler,
  autoInvestStrategyWarningModalHandler,
} from './warnings';

export { autoInvestCalculatorStateHandler, type AutoInvestCalculatorValues } from './calculator';
export { isAutoInvestSettingsUpdatesStrategy } from './departures';
export { autoInvestHandler, forgetAutoInvestRefusal } from './edit';
export {
  autoInvestInfoHandler,
  autoInvestSettingsHandler,
  autoInvestStrategiesInfoHandler,
  fetchAutoinvestInfo,
  fetchAutoinvestSettings,
  getAutoinvestInfo,
  getAutoinvestSettings,
  isAutoinvestEnabled,
  PREFIX,
} from './resources';
export {
  autoInvestRatingsWarningModalCancel,
  autoInvestRatingsWarningModalConfirm,
  autoInvestRatingsWarningModalHandler,
  autoInvestStrategyResetModalCancel,
  autoInvestStrategyResetModalConfirm,
  autoInvestStrategyResetModalHandler,
  autoInvestStrategyWarningModalCancel,
  autoInvestStrategyWarningModalConfirm,
  autoInvestStrategyWarningModalHandler,
} from './warnings';

/** Lets the forms of the settings begin with what the platform has saved. */
function* fillForm(): Step {
  yield* put(autoInvestHandler.formInitialize(yield* select(getAutoinvestSettings)));
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    autoInvestInfoHandler,
    autoInvestSettingsHandler,
    autoInvestStrategiesInfoHandler,
    autoInvestHandler,
    autoInvestStrategyWarningModalHandler,
    autoInvestRatingsWarningModalHandler,
    autoInvestStrategyResetModalHandler,
    autoInvestCalculatorStateHandler,
  ],
  onEvery(autoInvestSettingsHandler.FETCH_DONE, fillForm),
);
