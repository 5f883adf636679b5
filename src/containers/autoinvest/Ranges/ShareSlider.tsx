import { useCallback } from 'react';

import { RangeSlider, type RangeSliderProps } from '#/components/slider/RangeSlider';
import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { CURRENCY_RUB, formatAmountText, formatPercentExt } from '#/utils/format/numbers';
import { RATINGS_GROUPS_MAP, type RatingGroup } from '#/utils/ratings';

import { DIVERSIFICATION_RANGE_CONFIG } from './scales';
import { styleBuilder } from './styles';
import { DIVERSIFICATION_LABEL_MAPPER } from './texts';

/** The least that can be invested in one company, in roubles. */
const LEAST_INVESTMENT = 100;

/** Whether a share of the money is too small to invest in a company. Without the sum, nobody can tell. */
export const isTooSmall = (share: unknown, sum: number | undefined) =>
  sum !== undefined && Number((sum * Number(share)).toFixed(6)) < LEAST_INVESTMENT;

/** Keeps the numbers of a group's ratings, such as "7-12", on one line. */
const unbroken = (range: string) => range.replace('-', '\u2060-\u2060');

type Props = Pick<RangeSliderProps, 'input' | 'disabled'> & {
  group: RatingGroup;
  /** The money of which one company gets a share. */
  sum: number | undefined;
  /** True for a share that autoinvest really follows, and not one that is only tried out. */
  isBinding?: boolean;
};

/** Chooses the largest share of the portfolio that one company may get, for the ratings of a group. */
export function ShareSlider({ group, sum, isBinding = false, ...slider }: Props) {
  const styles = styleBuilder.use();
  const renderShare = useCallback(
    (share: unknown) => {
      const red = isTooSmall(share, sum) && styles.share__small;
      const percent = formatPercentExt(Number(share), { addSpace: false, fractionDigits: 2 });
      const amount = formatAmountText(
        sum === undefined ? undefined : sum * Number(share),
        CURRENCY_RUB,
        '-',
        isBinding,
      );
      return (
        <Text style={[styles.share, isBinding && red]}>
          <Text style={red}>{percent}</Text>
          {`\u00A0(${keepAmounts(amount)})`}
        </Text>
      );
    },
    [isBinding, styles, sum],
  );
  return (
    <RangeSlider
      {...slider}
      rangeOptions={DIVERSIFICATION_RANGE_CONFIG}
      rangeDisabled
      label={`Риск-сегмент ${unbroken(RATINGS_GROUPS_MAP[group])}`}
      valueLabelMapper={DIVERSIFICATION_LABEL_MAPPER}
      valueLabelRender={renderShare}
    />
  );
}
