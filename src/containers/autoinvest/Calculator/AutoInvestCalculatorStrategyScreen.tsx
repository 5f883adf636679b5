import type { AutoInvestStrategyType } from '#/api/app';
import { navigate } from '#/routing/navigate';
import {
  autoInvestCalculatorStateHandler,
  autoInvestStrategiesInfoHandler,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { StrategyPage } from '../AutoInvestStrategyScreen/StrategyPage';

import { followChange } from './calculatorRules';

const options = {
  selectors: {
    values: autoInvestCalculatorStateHandler.selector,
    strategies: autoInvestStrategiesInfoHandler.selector,
  },
  dispatch: { update: autoInvestCalculatorStateHandler.update },
  fetch: { strategies: autoInvestStrategiesInfoHandler },
} satisfies ConnectOptions;

function CalculatorStrategy({ values, strategies, update, load }: BoundProps<typeof options>) {
  const choose = (current_strategy: AutoInvestStrategyType) => {
    update(followChange(values, { current_strategy }, strategies));
    navigate('autoinvest', { tab_id: 'calculator' });
  };
  return (
    <StrategyPage
      strategies={strategies}
      load={load}
      selected={values.current_strategy}
      onChoose={choose}
    />
  );
}

/** Lets the investor choose the strategy that the calculator tries out. Their own one stays. */
export const AutoInvestCalculatorStrategyScreen = connectFunctionalComponent(
  CalculatorStrategy,
  options,
);
