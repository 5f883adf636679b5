/*
 * Connects WarningWindow to the state of one question: whether a strategy may be switched off in
 * favour of the saved settings. The isOpen selector shows the window, and the two actions carry
 * the answer back to the state.
 */
import {
  autoInvestStrategyResetModalCancel,
  autoInvestStrategyResetModalConfirm,
  autoInvestStrategyResetModalHandler,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { WarningWindow } from './WarningWindow';

const options = {
  selectors: { isOpen: autoInvestStrategyResetModalHandler.isOpen },
  dispatch: {
    confirm: autoInvestStrategyResetModalConfirm,
    cancel: autoInvestStrategyResetModalCancel,
  },
} satisfies ConnectOptions;

/**
 * Holds no state of its own. Closing the window in another way than by its buttons also counts as
 * cancel, because WarningWindow passes cancel to the modal's onClose.
 */
const StrategyReset = ({ isOpen, confirm, cancel }: BoundProps<typeof options>) => (
  <WarningWindow
    isOpen={isOpen}
    title="Стратегия будет отключена"
    agree="Сохранить"
    confirm={confirm}
    cancel={cancel}
  >
    При отключении стратегии начнут действовать последние из сохраненных настроек АИ. Все активные
    бонусные программы, для которых обязательным условием является активация стратегии, будут
    отключены без возможности восстановления.
  </WarningWindow>
);

/** Asks before a strategy is replaced by the investor's own settings. */
export const AutoInvestStrategyResetModal = connectFunctionalComponent(StrategyReset, options);
