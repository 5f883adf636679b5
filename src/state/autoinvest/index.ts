import { equals } from '#/utils/equals';

import {
  assembleDuck,
  createType,
  onEvery,
  put,
  select,
  take,
  type Step,
  type StoreState,
} from '../framework';
import { selectForm } from '../framework/form/selectors';

import { autoInvestCalculatorStateHandler } from './calculator';
import { connectStrategyHandler } from './connecting';
import { autoInvestHandler, fillForm, forgetAutoInvestRefusal } from './edit';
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
export { connectStrategyHandler } from './connecting';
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

const getForm = (state: StoreState) => selectForm(state, autoInvestHandler.formName);

/**
 * Gives the form what the platform has saved, if that isn't where the form began. The settings are also loaded again after
 * each save and each visit to another app, which must not cost the investor what they have set since.
 */
function* takeSavedValues(): Step {
  const saved = yield* select(getAutoinvestSettings);
  if (saved && !equals(saved, (yield* select(getForm))?.initial)) {
    // The investor's own changes stay, even if the same value is new on the platform, too: that may come from a save whose
    // answer was lost, and the investor may have gone on typing meanwhile.
    yield* fillForm(saved);
  }
}

const RENEW = createType(PREFIX, 'RENEW_SETTINGS');

/** Loads the settings again because the investor has asked for that. They replace everything that was in the form then. */
export const renewAutoInvestSettings = () => ({ type: RENEW });

function* renewSettings(): Step {
  const { FETCH_DONE, FETCH_ERROR, fetchUpdate } = autoInvestSettingsHandler;
  const replaced = yield* select(autoInvestHandler.formValues);
  yield* put(fetchUpdate());
  const { type } = yield* take((action) => [FETCH_DONE, FETCH_ERROR].includes(action.type));
  const saved = yield* select(getAutoinvestSettings);
  if (type === FETCH_DONE && saved) {
    yield* put(forgetAutoInvestRefusal());
    yield* fillForm(saved, replaced);
  }
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    autoInvestInfoHandler,
    autoInvestSettingsHandler,
    autoInvestStrategiesInfoHandler,
    autoInvestHandler,
    connectStrategyHandler,
    autoInvestStrategyWarningModalHandler,
    autoInvestRatingsWarningModalHandler,
    autoInvestStrategyResetModalHandler,
    autoInvestCalculatorStateHandler,
  ],
  onEvery(autoInvestSettingsHandler.FETCH_DONE, takeSavedValues),
  onEvery(RENEW, renewSettings),
);
