import { approxEq } from '#/utils/approxEq';
import { formatPercentExt } from '#/utils/format/numbers';
import { RATINGS_MAP } from '#/utils/ratings';

/*
 * The texts of the sliders of autoinvest. A slider calls one function for the value under a thumb, and another one for
 * the whole range.
 */

type TextOf = (value: never) => string | number;
type Ends = readonly [unknown, unknown];

export const RISK_LEVEL_LABEL_MAPPER = (code: string) => RATINGS_MAP[code] ?? '';

/** The calculator's scale ends with 37 months, which stand for any term. */
export const DURATION_LABEL_MAPPER = (months: number) =>
  months === 0 || months === 37 ? 'не ограничено' : `${months} мес`;

export const DIVERSIFICATION_LABEL_MAPPER = (share: number) => `${(share * 100).toFixed(2)}%`;

export const percentLabelMapper = (rate: number) => formatPercentExt(rate, { addSpace: false });

const write = (value: unknown, textOf: TextOf) => textOf(value as never);

export const fromToLabelRender = ([from, to]: Ends, textOf: TextOf) =>
  `от ${write(from, textOf)} до ${write(to, textOf)}`;

/** Writes a range of terms whose upper end may be open. */
export const durationLabelRender = ([from, to]: Ends, textOf: TextOf) =>
  to === 0 ? `от ${write(from, textOf)}` : fromToLabelRender([from, to], textOf);

type Scale = { min: number; max: number };

/** Makes the text of a rate under a thumb. At either end of the scale, it doesn't limit anything. */
export const percentLabelMapperWithUnlimited =
  ({ min, max }: Scale) =>
  (rate: number) =>
    [0, min, max].some((end) => approxEq(rate, end)) ? 'Не ограничено' : percentLabelMapper(rate);

/** Makes the text of a range whose thumbs don't limit anything at their own ends of the scale. */
export const openRangeRender =
  ({ min, max }: Scale, textOf: TextOf, unlimited: string) =>
  ([from, to]: readonly [number, number]) => {
    const isOpen = (value: number, end: number) => approxEq(value, 0) || approxEq(value, end);
    const limits = [
      !isOpen(from, min) && `от ${write(from, textOf)}`,
      !isOpen(to, max) && `до ${write(to, textOf)}`,
    ];
    return limits.filter(Boolean).join(' ') || unlimited;
  };
