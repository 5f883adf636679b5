import { memo, useMemo } from 'react';

import {
  NumberRangeConfig,
  RangeSlider,
  type RangeSliderProps,
} from '#/components/slider/RangeSlider';
import type { AutoInvestCalculatorValues } from '#/state/autoinvest';
import { equals } from '#/utils/equals';
import { formatAmountShortText } from '#/utils/format/numbers';
import { numWordForm } from '#/utils/format/words';
import type { RatingGroup } from '#/utils/ratings';

import { INTEREST_RATE_OPTIONS, RISK_LEVEL_OPTIONS } from '../Ranges/scales';
import { ShareSlider } from '../Ranges/ShareSlider';
import {
  DURATION_LABEL_MAPPER,
  fromToLabelRender,
  openRangeRender,
  percentLabelMapper,
  percentLabelMapperWithUnlimited,
  RISK_LEVEL_LABEL_MAPPER,
} from '../Ranges/texts';

const INITIAL_AMOUNT = new NumberRangeConfig(1000, 10_000_000, 1000);
const MONTHLY_AMOUNT = new NumberRangeConfig(0, 1_000_000, 1000);
const INVESTMENT_TERM = new NumberRangeConfig(1, 10, 1);
const DURATION_RANGE_CONFIG = new NumberRangeConfig(0, 37, 1, { useZeroAsEdges: true });

const UNLIMITED = 'Не ограничено';

const SLIDERS = {
  initial_amount: {
    label: 'Первоначальная сумма инвестиций',
    rangeOptions: INITIAL_AMOUNT,
    rangeDisabled: true,
    valueLabelMapper: (amount: number) => formatAmountShortText(amount),
  },
  monthly_amount: {
    label: 'Сумма ежемесячного пополнения',
    rangeOptions: MONTHLY_AMOUNT,
    rangeDisabled: true,
    valueLabelMapper: (amount: number) => formatAmountShortText(amount),
  },
  investment_term: {
    label: 'Срок инвестиций',
    rangeOptions: INVESTMENT_TERM,
    rangeDisabled: true,
    valueLabelMapper: (years: number) => numWordForm(years, 'year'),
  },
  risk_level: {
    label: 'Уровень риска',
    rangeOptions: RISK_LEVEL_OPTIONS,
    valueLabelMapper: RISK_LEVEL_LABEL_MAPPER,
    valueLabelRender: fromToLabelRender,
  },
  interest_rate: {
    label: 'Диапазон ставок',
    rangeOptions: INTEREST_RATE_OPTIONS,
    valueLabelMapper: percentLabelMapperWithUnlimited(INTEREST_RATE_OPTIONS),
    valueLabelRender: openRangeRender(INTEREST_RATE_OPTIONS, percentLabelMapper, UNLIMITED),
  },
  duration: {
    label: 'Срочность',
    rangeOptions: DURATION_RANGE_CONFIG,
    valueLabelMapper: DURATION_LABEL_MAPPER,
    valueLabelRender: openRangeRender(DURATION_RANGE_CONFIG, DURATION_LABEL_MAPPER, UNLIMITED),
  },
} satisfies Partial<Record<keyof AutoInvestCalculatorValues, Omit<RangeSliderProps, 'input'>>>;

type Bound<Name> = {
  name: Name;
  value: unknown;
  onChange: (name: Name, value: unknown) => void;
};

const useInput = <Name extends string>({ name, value, onChange }: Bound<Name>) =>
  useMemo(
    () => ({ value, onChange: (next: unknown) => onChange(name, next) }),
    [name, onChange, value],
  );

/** A slider of the calculator. It is only drawn anew when its own value changes. */
export const CalculatorSlider = memo(function CalculatorSlider(props: Bound<keyof typeof SLIDERS>) {
  return <RangeSlider {...SLIDERS[props.name]} input={useInput(props)} />;
}, equals);

type ShareProps = Bound<'diversification_a' | 'diversification_b' | 'diversification_c'> & {
  group: RatingGroup;
  sum: number;
};

export const CalculatorShareSlider = memo(function CalculatorShareSlider(props: ShareProps) {
  return <ShareSlider group={props.group} sum={props.sum} input={useInput(props)} />;
});
