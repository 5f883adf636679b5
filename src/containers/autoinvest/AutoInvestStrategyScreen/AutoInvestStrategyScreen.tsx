import { useEffect } from 'react';

import type { AutoInvestStrategyType } from '#/api/app';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import {
  autoInvestHandler,
  autoInvestSettingsHandler,
  autoInvestStrategiesInfoHandler,
  forgetAutoInvestRefusal,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { StrategyPage } from './StrategyPage';

const options = {
  selectors: {
    settings: autoInvestSettingsHandler.selector,
    strategies: autoInvestStrategiesInfoHandler.selector,
    submitted: autoInvestHandler.formSubmittingValues,
  },
  dispatch: { forgetRefusal: forgetAutoInvestRefusal },
  fetch: { settings: autoInvestSettingsHandler, strategies: autoInvestStrategiesInfoHandler },
  form: autoInvestHandler,
  partialForm: true,
  includeFormValues: false,
} satisfies ConnectOptions;

function AutoInvestStrategy(props: BoundProps<typeof options>) {
  const { settings, strategies, submitted, load, formBusy, formAlert } = props;
  const { customSubmit, forgetRefusal } = props;
  useEffect(() => forgetRefusal(), [forgetRefusal]);

  const sent = submitted?.action === 'set_strategy' ? submitted.strategy : undefined;
  const choose = (strategy: AutoInvestStrategyType) => {
    if (strategy !== settings?.strategy) {
      customSubmit({ action: 'set_strategy', strategy });
    }
  };
  return (
    <StrategyPage
      strategies={strategies}
      load={load}
      selected={settings?.strategy}
      onChoose={choose}
      getProgress={(strategy) => ({
        loading: formBusy && strategy === sent,
        disabled: formBusy && strategy !== sent,
      })}
    >
      <FormAlert error={formAlert} />
    </StrategyPage>
  );
}

/** Lets the investor change to one of the ready-made strategies. */
export const AutoInvestStrategyScreen = connectFunctionalComponent(AutoInvestStrategy, options);
