/*
 * Links a warning about lost bonuses to its own handler and pair of actions in the autoinvest
 * state. Whether it is visible is decided there, and a press of a button is only dispatched.
 */
import {
  autoInvestStrategyWarningModalCancel,
  autoInvestStrategyWarningModalConfirm,
  autoInvestStrategyWarningModalHandler,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { WarningWindow } from './WarningWindow';

/**
 * The handler and both actions have to belong to the same warning. With those of another one, the
 * answer wouldn't reach the change that waits for this window.
 */
const options = {
  selectors: { isOpen: autoInvestStrategyWarningModalHandler.isOpen },
  dispatch: {
    confirm: autoInvestStrategyWarningModalConfirm,
    cancel: autoInvestStrategyWarningModalCancel,
  },
} satisfies ConnectOptions;

const StrategyWarning = ({ isOpen, confirm, cancel }: BoundProps<typeof options>) => (
  <WarningWindow
    isOpen={isOpen}
    title="Стратегия будет отключена"
    agree="Сохранить"
    confirm={confirm}
    cancel={cancel}
  >
    Отключение стратегии, а также включение функций "Сейф" или "Рантье" приведет к отключению
    активных бонусных программ, а также обнулению начисленного, но еще не выплаченного бонуса про
    программе кэшбека.
  </WarningWindow>
);

/** Asks an investor whose new settings end their strategy. */
export const AutoInvestStrategyWarningModal = connectFunctionalComponent(StrategyWarning, options);
