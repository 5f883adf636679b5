import type { UnknownAction } from 'redux';

import { modalHandler, put, take, type Step } from '../framework';

import { PREFIX } from './resources';

/*
 * Windows that ask the investor before a change is sent. They lie over all screens, and answer by actions of their own.
 */

/** Asks before a change that ends the strategy. */
export const autoInvestStrategyWarningModalHandler = modalHandler(PREFIX, 'strategy_warning_modal');

/** Asks an Ultra investor the same, and tells how much free money still earns cashback. */
export const autoInvestRatingsWarningModalHandler = modalHandler(PREFIX, 'ratings_warning_modal');

/** Asks before the strategy is replaced by the settings that were saved last. */
export const autoInvestStrategyResetModalHandler = modalHandler(PREFIX, 'strategy_reset_modal');

const answer = (window: string, choice: 'confirm' | 'cancel') => () => ({
  type: `autoinvest_${window}__${choice}`,
});

export const autoInvestStrategyWarningModalConfirm = answer('strategy_warning_modal', 'confirm');
export const autoInvestStrategyWarningModalCancel = answer('strategy_warning_modal', 'cancel');
export const autoInvestRatingsWarningModalConfirm = answer('ratings_warning_modal', 'confirm');
export const autoInvestRatingsWarningModalCancel = answer('ratings_warning_modal', 'cancel');
export const autoInvestStrategyResetModalConfirm = answer('strategy_reset_modal', 'confirm');
export const autoInvestStrategyResetModalCancel = answer('strategy_reset_modal', 'cancel');

type Warning = {
  window: { open(): UnknownAction; close(): UnknownAction };
  confirm: () => UnknownAction;
  cancel: () => UnknownAction;
};

export const STRATEGY_WARNING: Warning = {
  window: autoInvestStrategyWarningModalHandler,
  confirm: autoInvestStrategyWarningModalConfirm,
  cancel: autoInvestStrategyWarningModalCancel,
};

export const RATINGS_WARNING: Warning = {
  window: autoInvestRatingsWarningModalHandler,
  confirm: autoInvestRatingsWarningModalConfirm,
  cancel: autoInvestRatingsWarningModalCancel,
};

export const STRATEGY_RESET: Warning = {
  window: autoInvestStrategyResetModalHandler,
  confirm: autoInvestStrategyResetModalConfirm,
  cancel: autoInvestStrategyResetModalCancel,
};

/** Opens a window and waits for the investor's answer. Returns whether they have agreed. */
export function* ask({ window, confirm, cancel }: Warning): Step<boolean> {
  const agreed = confirm().type;
  const refused = cancel().type;
  yield* put(window.open());
  const answered = yield* take(({ type }) => type === agreed || type === refused);
  yield* put(window.close());
  return answered.type === agreed;
}
