import type { Range } from '#/api/autoinvest';
import { NumberRangeConfig, OptionsRangeConfig } from '#/components/slider/RangeSlider';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';

/** The scales on which the calculator and the settings choose the same values. */
export const RISK_LEVEL_OPTIONS = new OptionsRangeConfig(ALL_AVAILABLE_RATINGS);

const HIGHEST_RATE = 0.4;

/** Ends slightly beyond its last step, so that this step counts as the end, too. */
export const INTEREST_RATE_OPTIONS = new NumberRangeConfig(0.1, HIGHEST_RATE + 0.00001, 0.01, {
  useZeroAsEdges: true,
});

/** Takes the lower rate back to the last step, if its thumb was moved to the end of the scale. */
export const keepRates = ([from, to]: Range): Range => [Math.min(from, HIGHEST_RATE), to];

export const DIVERSIFICATION_RANGE_CONFIG = new NumberRangeConfig(0.005, 0.05, 0.0001);

/** The longest term of a loan, in months. */
export const LONGEST_TERM = 36;
