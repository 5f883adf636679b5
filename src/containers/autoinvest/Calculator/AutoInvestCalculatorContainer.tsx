import { useCallback, useEffect, useLayoutEffect, useMemo } from 'react';
import { View } from 'react-native';

import type { Range } from '#/api/autoinvest';
import { Block } from '#/components/blocks/Block/Block';
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { Switch } from '#/components/choices/Switch/Switch';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import {
  autoInvestCalculatorStateHandler,
  autoInvestInfoHandler,
  autoInvestStrategiesInfoHandler,
  getAutoinvestInfo,
  type AutoInvestCalculatorValues,
} from '#/state/autoinvest';
import { ratingRecordsOf, yieldCalculatorLogic } from '#/state/autoinvest/forecast';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { ratingInGroup } from '#/utils/ratings';
import { useDataRef } from '#/utils/useDataRef';
import { useLatestValue } from '#/utils/useLatestValue';

import { AutoInvestCalculatorResult } from '../Forecast/AutoInvestCalculatorResult';
import { keepRates, LONGEST_TERM } from '../Ranges/scales';

import { followChange, valuesOfStrategy, WITHOUT_STRATEGY } from './calculatorRules';
import { CalculatorShareSlider, CalculatorSlider } from './CalculatorSliders';

const options = {
  selectors: {
    values: autoInvestCalculatorStateHandler.selector,
    ratings: getAutoinvestInfo,
    strategies: autoInvestStrategiesInfoHandler.selector,
  },
  dispatch: { update: autoInvestCalculatorStateHandler.update },
  fetch: { ratings: autoInvestInfoHandler, strategies: autoInvestStrategiesInfoHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** Returns a function for what the investor changes. It also changes the other values that depend on that. */
function useChange({ values, strategies, update }: Props) {
  const latest = useDataRef({ values, strategies });
  const { getLatest, report } = useLatestValue(values, update);
  const change = useCallback(
    (changed: Partial<AutoInvestCalculatorValues>) => {
      const now = getLatest();
      report({ ...now, ...followChange(now, changed, latest.current.strategies) });
    },
    [getLatest, latest, report],
  );

  useLayoutEffect(() => {
    if (!latest.current.values.current_strategy) {
      update(WITHOUT_STRATEGY);
    }
  }, [latest, update]);
  // A strategy may have been chosen before the app knew what it does. Strategies that are only loaded again change nothing.
  const isKnown = Boolean(strategies);
  useEffect(() => {
    if (isKnown && latest.current.values.current_strategy) {
      update(valuesOfStrategy(latest.current.values, latest.current.strategies));
    }
  }, [isKnown, latest, update]);
  return change;
}

/** Take a lower end back to the last step before "no limit", if its thumb was moved to the end of the scale. */
const KEPT: Partial<Record<keyof AutoInvestCalculatorValues, (range: Range) => Range>> = {
  interest_rate: keepRates,
  duration: ([from, to]) => [Math.min(from, LONGEST_TERM), to],
};

const SHARES = [
  { name: 'diversification_a', group: 'A' },
  { name: 'diversification_b', group: 'B' },
  { name: 'diversification_c', group: 'C' },
] as const;

function Forecast({ values, ratings }: Pick<Props, 'values' | 'ratings'>) {
  const { investment_term, initial_amount, monthly_amount, reinvest } = values;
  const forecast = useMemo(
    () =>
      yieldCalculatorLogic({
        ...values,
        mode: 'calculator',
        years: investment_term,
        initial: initial_amount,
        monthly: monthly_amount,
        strategy: values.current_strategy,
        ratings: ratingRecordsOf(ratings),
        interest_rate_level: values.interest_rate,
        bonus: values.bonus_programs,
      }),
    [initial_amount, investment_term, monthly_amount, ratings, values],
  );
  const reinvested = {
    minIncome: forecast.minIncomeReinvestment,
    maxIncome: forecast.maxIncomeReinvestment,
    minCapital: forecast.minCapitalReinvestment,
    maxCapital: forecast.maxCapitalReinvestment,
  };
  const sums = reinvest ? reinvested : forecast;
  return (
    <AutoInvestCalculatorResult
      expectedIncome={sums}
      expectedYield={forecast}
      expectedCapital={sums}
    />
  );
}

function Calculator(props: Props) {
  const { values, ratings, strategies, load, setRefreshControl } = props;
  const { current_strategy: strategy } = values;
  const { refreshing, onRefresh } = useRefresh(load.isFetching, load.reload);
  useTabRefresh(setRefreshControl, refreshing, onRefresh);
  const change = useChange(props);
  const changeValue = useCallback(
    (name: keyof AutoInvestCalculatorValues, value: unknown) =>
      change({ [name]: KEPT[name]?.(value as Range) ?? value }),
    [change],
  );

  const drawSlider = (name: Parameters<typeof CalculatorSlider>[0]['name']) => (
    <CalculatorSlider name={name} value={values[name]} onChange={changeValue} />
  );
  const title = strategies?.find((info) => info.strategy === strategy)?.title;
  const isKnown = ratings.length > 0 && (strategies || !strategy);
  return (
    <View>
      <TextParagraph>
        Воспользуйтесь калькулятором, чтобы рассчитать ожидаемую доходность инвестиций и подобрать
        оптимальную стратегию инвестирования под свои цели.
      </TextParagraph>
      <Block noPadding>
        {drawSlider('initial_amount')}
        {drawSlider('monthly_amount')}
        {drawSlider('investment_term')}
        <InputRow noPadding label="Реинвестирование">
          <Switch
            value={values.reinvest}
            accessibilityLabel="Реинвестирование"
            onChange={(reinvest) => change({ reinvest })}
          />
        </InputRow>
        <InputRow noPadding label="Участие в бонусных программах">
          <Switch
            value={values.bonus_programs}
            accessibilityLabel="Участие в бонусных программах"
            onChange={(bonus_programs) => change({ bonus_programs })}
          />
        </InputRow>
        {values.bonus_programs && (
          <TextParagraph type="muted" size="small">
            Для участия в акциях необходимо использовать одну из стратегий
          </TextParagraph>
        )}
      </Block>
      <Block noPadding>
        {drawSlider('risk_level')}
        {drawSlider('interest_rate')}
        <TextParagraph>Диверсификация</TextParagraph>
        {SHARES.filter(({ group }) => ratingInGroup(values.risk_level, group)).map(
          ({ name, group }) => (
            <CalculatorShareSlider
              key={name}
              name={name}
              group={group}
              value={values[name]}
              sum={values.initial_amount}
              onChange={changeValue}
            />
          ),
        )}
        {drawSlider('duration')}
      </Block>
      <Block noPadding>
        <InputRow noPadding label="Стратегия">
          <Switch
            value={strategy !== null}
            accessibilityLabel="Стратегия"
            onChange={(isOn) => change({ current_strategy: isOn ? 'balanced' : null })}
          />
        </InputRow>
        {title !== undefined && (
          <>
            <TextParagraph>Выберите стратегию:</TextParagraph>
            <Button type="alternative" text={title} to="autoinvest-calculator-strategies" />
          </>
        )}
      </Block>
      <Block title="Прогноз" noDelimiter noPadding noPaddingHeader>
        {/* Until the ratings are there, any forecast would be wrong. */}
        <Loaded load={isKnown ? { ...load, state: 'loaded' } : load}>
          <Forecast values={values} ratings={ratings} />
        </Loaded>
      </Block>
    </View>
  );
}

/** Estimates what autoinvest would earn. Nothing that is set here changes the investor's settings. */
export const AutoInvestCalculatorContainer = connectFunctionalComponent(Calculator, options);
