/*
 * Builds two windows that warn of the end of a strategy from one factory. Each call of
 * connectWarning takes a handler, its two actions and a text, and returns a connected component.
 * The title and the agreeing button are the same for both.
 */
import {
  autoInvestStrategyResetModalCancel,
  autoInvestStrategyResetModalConfirm,
  autoInvestStrategyResetModalHandler,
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

type Warning = {
  /**
   * The types are taken from one of the warnings, so the handler and actions of the other are
   * accepted only as long as they have a compatible shape.
   */
  handler: typeof autoInvestStrategyWarningModalHandler;
  confirm: typeof autoInvestStrategyWarningModalConfirm;
  cancel: typeof autoInvestStrategyWarningModalCancel;
  text: string;
};

/**
 * Call it at the top level of a module, not while rendering. Each call creates a new component
 * type, and React would mount the window anew whenever the type changed.
 */
function connectWarning({ handler, confirm, cancel, text }: Warning) {
  const options = {
    selectors: { isOpen: handler.isOpen },
    dispatch: { confirm, cancel },
  } satisfies ConnectOptions;
  // The spread passes isOpen, confirm and cancel on under the names that WarningWindow expects.
  // The title and agree come after it, so they win over bound props of the same name.
  return connectFunctionalComponent(
    (props: BoundProps<typeof options>) => (
      <WarningWindow {...props} title="Стратегия будет отключена" agree="Сохранить">
        {text}
      </WarningWindow>
    ),
    options,
  );
}

/** Asks an investor whose new settings end their strategy. */
export const AutoInvestStrategyWarningModal = connectWarning({
  handler: autoInvestStrategyWarningModalHandler,
  confirm: autoInvestStrategyWarningModalConfirm,
  cancel: autoInvestStrategyWarningModalCancel,
  text: 'Отключение стратегии, а также включение функций "Сейф" или "Рантье" приведет к отключению активных бонусных программ, а также обнулению начисленного, но еще не выплаченного бонуса про программе кэшбека.',
});

/** Asks before a strategy is replaced by the investor's own settings. */
export const AutoInvestStrategyResetModal = connectWarning({
  handler: autoInvestStrategyResetModalHandler,
  confirm: autoInvestStrategyResetModalConfirm,
  cancel: autoInvestStrategyResetModalCancel,
  text: 'При отключении стратегии начнут действовать последние из сохраненных настроек АИ. Все активные бонусные программы, для которых обязательным условием является активация стратегии, будут отключены без возможности восстановления.',
});
