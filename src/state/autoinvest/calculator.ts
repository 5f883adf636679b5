import type { AutoInvestStrategyType } from '#/api/app';
import type { Range } from '#/api/autoinvest';

import { objectHandler } from '../framework';

import { PREFIX } from './resources';

/** What the investor wants to know the yield of. Rates and shares are fractions, and 0 leaves an end of a range open. */
export type AutoInvestCalculatorValues = {
  initial_amount: number;
  /** What is added every month. */
  monthly_amount: number;
  /** Years. */
  investment_term: number;
  risk_level: Range<string>;
  interest_rate: Range;
  /** Months. */
  duration: Range;
  diversification_a: number;
  diversification_b: number;
  diversification_c: number;
  reinvest: boolean;
  bonus_programs: boolean;
  current_strategy: AutoInvestStrategyType | null;
};

/** The inputs of the yield calculator. They stay until the app is closed. */
export const autoInvestCalculatorStateHandler = objectHandler(
  PREFIX,
  'calculator_values',
  (): AutoInvestCalculatorValues => ({
    initial_amount: 1_000_000,
    monthly_amount: 50_000,
    investment_term: 10,
    risk_level: ['AAA+', 'B'],
    interest_rate: [0, 0],
    duration: [0, 0],
    diversification_a: 0.02,
    diversification_b: 0.02,
    diversification_c: 0.02,
    reinvest: true,
    bonus_programs: false,
    current_strategy: null,
  }),
);
