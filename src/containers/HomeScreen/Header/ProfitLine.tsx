/*
 * Shows profit and yield on one line next to their period, or below it where room is short. The
 * account's summary for the chosen period is turned into values and rates per currency, which are
 * first written out as text to find a fitting letter size and then drawn by Amounts in that size.
 * A tap on the amounts opens a breakdown of the same summary, and a tap on the period switches
 * between all time and the last year.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { AccountData } from '../../../api/account';
import { ClickPicker } from '../../../components/ClickPicker/ClickPicker';
import { CurrencyText } from '../../../components/CurrencyText/CurrencyText';
import {
  getCurrencyText,
  type CurrencyValues,
} from '../../../components/CurrencyText/getCurrencyText';
import { useFittingSize, useFontScale } from '../../../components/Text/fitting';
import { Text } from '../../../components/Text/Text';
import { ThemedActivityIndicator } from '../../../components/ThemedActivityIndicator/ThemedActivityIndicator';
import { Tooltip } from '../../../components/Tooltip/Tooltip';
import type { CurrencyType } from '../../../state/currency';
import { formatPercent } from '../../../utils/format';

import { getPeriodText, getProfit, getYield } from './profit';
import { PROFIT_LINE, styleBuilder } from './styles';
import { SummaryBreakdown } from './SummaryBreakdown';
import { SummaryType, YIELD_TYPE_PICKER_ITEMS } from './summaryType';

export type ProfitLineProps = {
  account?: AccountData | null;
  /** How long the account has been invested. */
  months: number;
  currency: CurrencyType;
  /** What there is room for, in points. */
  width: number;
  isLoading: boolean;
};

/** Narrower lines, in points of the text's own size, hold the period above the profit. */
const WHOLE_LINE = 280;

/** What the money has brought, all the time or in the last year. */
export function ProfitLine({ account, months, currency, width, isLoading }: ProfitLineProps) {
  const styles = styleBuilder.use();
  const [chosen, choose] = useState(SummaryType.All);
  const hasChoice = months > 12;
  // The choice counts only after more than 12 months. At exactly 12 there is no picker, and the
  // whole time is shown whatever was chosen before.
  const type = hasChoice ? chosen : SummaryType.All;
  const summary = type === SummaryType.Yearly ? account?.summary_year : account?.summary;

  const values = getProfit(summary);
  const rates = getYield(summary);
  const choice = YIELD_TYPE_PICKER_ITEMS.find(({ value }) => value === type)?.label;
  // Without a choice this can be an empty text, for instance on the first day, and then no period
  // is drawn.
  const period = hasChoice ? choice : getPeriodText(account?.summary?.start_date, months);

  const fontScale = useFontScale();
  // The limit grows with the phone's letter size: 360 points hold one line at scale 1, but at
  // scale 1.5 the limit is 420 and the period moves above.
  const isStacked = width < WHOLE_LINE * fontScale;
  const state = { currencyType: currency };
  const amounts = `${getCurrencyText({ values, sign: true }, state)}  (${getCurrencyText({ values: rates, percent: true, sign: true }, state)})`;
  // Measures what has to share a line: only the amounts when stacked, otherwise the period as
  // well. That is why the period takes over this size only when it is not stacked.
  const fontSize = useFittingSize(isStacked ? amounts : `${period}   ${amounts}`, {
    width,
    fontSize: PROFIT_LINE.fontSize,
  });

  const lines = isStacked ? 2 : 1;
  // Keeps the height the same while the spinner stands in for the text, so that nothing below
  // jumps. Two lines need two line heights and one gap, a single line needs no gap; the gap does
  // not grow with the letters.
  const minHeight = lines * PROFIT_LINE.lineHeight * fontScale + (lines - 1) * PROFIT_LINE.gap;
  const periodStyle = [styles.period, !isStacked && { fontSize }];
  return (
    <View style={[styles.profit, isStacked && styles.profit__stacked, { minHeight }]}>
      {isLoading && !summary ? (
        <ThemedActivityIndicator size="small" />
      ) : (
        <>
          {hasChoice ? (
            <ClickPicker
              items={YIELD_TYPE_PICKER_ITEMS}
              value={type}
              onChange={() =>
                choose(type === SummaryType.All ? SummaryType.Yearly : SummaryType.All)
              }
              style={[periodStyle, styles.period__choice]}
            />
          ) : (
            Boolean(period) && <Text style={periodStyle}>{period}</Text>
          )}
          <Tooltip
            spotMargin={7}
            content={<SummaryBreakdown summary={summary} balance={account?.balance} />}
          >
            <Amounts values={values} rates={rates} currency={currency} fontSize={fontSize} />
          </Tooltip>
        </>
      )}
    </View>
  );
}

type AmountsProps = {
  values: CurrencyValues;
  rates: CurrencyValues;
  currency: CurrencyType;
  fontSize: number;
};

function Amounts({ values, rates, currency, fontSize }: AmountsProps) {
  const styles = styleBuilder.use();
  // A currency without a figure becomes NaN, which fails the comparison below and so takes the
  // branch without a sign or colour.
  const profit = values[currency] ?? Number.NaN;
  const size = { fontSize };
  // Also where there is no figure.
  if (!(Math.abs(profit) >= 0.001)) {
    // Tells a missing figure from a tiny one: NaN is passed on as undefined, while 0.0004 is shown
    // as a plain 0.
    const nothing = Number.isNaN(profit) ? undefined : 0;
    return (
      <Text style={[styles.amounts, size]} numberOfLines={1}>
        <CurrencyText amount={nothing} />
        {`\u00A0 (${formatPercent(nothing)})`}
      </Text>
    );
  }
  // Zero can't get here, so whatever is not a gain is a loss. The profit alone sets the colour,
  // for the rate in brackets too.
  const look = profit > 0 ? styles.amounts__gain : styles.amounts__loss;
  return (
    <Text style={[styles.amounts, look, size]} numberOfLines={1}>
      <CurrencyText values={values} sign />
      {'\u00A0 ('}
      <CurrencyText values={rates} percent sign />
      {')'}
    </Text>
  );
}
