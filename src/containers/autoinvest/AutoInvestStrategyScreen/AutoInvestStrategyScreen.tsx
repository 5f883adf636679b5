import { useEffect } from 'react';

import type { AutoInvestStrategyType } from '#/api/app';
import { STRATEGIES } from '#/api/autoinvest';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { BlockSelectionButton } from '#/components/choices/BlockSelectionButton/BlockSelectionButton';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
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
import { COLOR_OFF_WHITE__THEMED } from '#/theme';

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
  const { settings, strategies, submitted, load, formSubmitting, formError, error } = props;
  const { customSubmit, forgetRefusal } = props;
  useEffect(() => forgetRefusal(), [forgetRefusal]);

  const sent = submitted?.action === 'set_strategy' ? submitted.strategy : undefined;
  const choose = (strategy: AutoInvestStrategyType) => {
    if (strategy !== settings?.strategy) {
      customSubmit({ action: 'set_strategy', strategy });
    }
  };
  const renderStrategyItem = (strategy: AutoInvestStrategyType) => {
    const info = strategies?.find((one) => one.strategy === strategy);
    return (
      info && (
        <BlockSelectionButton
          key={strategy}
          title={info.title}
          description={info.description}
          value={strategy}
          selected={strategy === settings?.strategy}
          loading={formSubmitting && strategy === sent}
          disabled={formSubmitting && strategy !== sent}
          onChange={choose}
        />
      )
    );
  };
  return (
    <BlankPage
      header={
        <PageHeader
          title="Сменить стратегию"
          allowBackNavigation
          backgroundColor={COLOR_OFF_WHITE__THEMED}
        />
      }
    >
      {/* Without the settings, only the tick at the current strategy is missing. */}
      <Loaded load={strategies ? { ...load, state: 'loaded' } : load}>
        <Block noBackground noDelimiter>
          {STRATEGIES.map(renderStrategyItem)}
          <FormAlert error={formError || error} />
        </Block>
      </Loaded>
    </BlankPage>
  );
}

/** Lets the investor change to one of the ready-made strategies. */
export const AutoInvestStrategyScreen = connectFunctionalComponent(AutoInvestStrategy, options);
