import { useState } from 'react';
import { View } from 'react-native';

import type { AccountData } from '#/api/profileAccount';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { ClickPicker } from '#/components/choices/ClickPicker/ClickPicker';
import { useFittingSize, useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import type { CurrencyType } from '#/state/currency';

import { getPeriodText, getProfit } from './profit';
import { getAmountsText, ProfitAmounts } from './ProfitAmounts';
import { PROFIT_LINE, styleBuilder } from './styles';
import { SummaryBreakdown } from './SummaryBreakdown';
import { SummaryType, YIELD_TYPE_PICKER_ITEMS } from './summaryType';

export type ProfitLineProps = {
  account?: AccountData | null;
  /** Whole months since the first investment. */
  months: number;
  currency: CurrencyType;
  /** Room for the line, in points. */
  width: number;
  isLoading: boolean;
};

const { gap, lineHeight, rowGap } = PROFIT_LINE;

/**
 * Width that the period and the profit need side by side, in points at the default font size. With less room, the
 * period stands above the profit.
 */
const ROOM_FOR_BOTH = 280;

/** The investor's profit since the first investment, or in the last year. */
export function ProfitLine({ account, months, currency, width, isLoading }: ProfitLineProps) {
  const styles = styleBuilder.use();
  const fontScale = useFontScale();
  const [chosen, choose] = useState(SummaryType.All);
  const hasChoice = months > 12;
  const isYearly = hasChoice && chosen === SummaryType.Yearly;
  const summary = isYearly ? account?.summary_year : account?.summary;
  const [all, yearly] = YIELD_TYPE_PICKER_ITEMS;
  const item = isYearly ? yearly : all;
  const period = hasChoice ? item.label : getPeriodText(account?.summary?.start_date, months);

  const profit = getProfit(summary);
  const amounts = getAmountsText({ profit, currency });
  const isStacked = width < ROOM_FOR_BOTH * fontScale;
  const fontSize = useFittingSize(isStacked ? amounts : period + amounts, {
    width: isStacked ? width : width - gap,
    fontSize: PROFIT_LINE.fontSize,
  });

  // The line has its full height before the profit is loaded, so that nothing below it moves then.
  const height = lineHeight * fontScale;
  const minHeight = isStacked ? 2 * height + rowGap : height;
  const frame = [styles.profit, isStacked && styles.profit__stacked, { minHeight }];
  if (isLoading && !summary) {
    return (
      <View style={frame}>
        <ThemedActivityIndicator size="small" />
      </View>
    );
  }
  const periodStyle = [styles.period, !isStacked && { fontSize }];
  return (
    <View style={frame}>
      {hasChoice ? (
        <ClickPicker
          items={YIELD_TYPE_PICKER_ITEMS}
          value={item.value}
          onChange={() =>
            choose((now) => (now === SummaryType.All ? SummaryType.Yearly : SummaryType.All))
          }
          style={[periodStyle, styles.period__choice]}
        />
      ) : (
        Boolean(period) && <Text style={periodStyle}>{period}</Text>
      )}
      <Tooltip
        spotMargin={7}
        accessibilityLabel={`${`Доход ${period.toLowerCase()}`.trim()}: ${amounts}`}
        content={<SummaryBreakdown summary={summary} balance={account?.balance} />}
      >
        <ProfitAmounts profit={profit} currency={currency} fontSize={fontSize} />
      </Tooltip>
    </View>
  );
}
