import { CurrencyText } from '#/components/text/CurrencyText/CurrencyText';
import { getCurrencyText } from '#/components/text/CurrencyText/getCurrencyText';
import { Text } from '#/components/text/Text/Text';
import type { CurrencyType } from '#/state/currency';
import { formatPercent } from '#/utils/format';

import type { Profit } from './profit';
import { styleBuilder } from './styles';

type Shown = { profit: Profit; currency: CurrencyType };

/** The text that `ProfitAmounts` draws, for finding the font size at which it fits into its line. */
export function getAmountsText({ profit: { values, rates }, currency }: Shown): string {
  const state = { currencyType: currency };
  const amount = getCurrencyText({ values, sign: true }, state);
  const rate = getCurrencyText({ values: rates, percent: true, sign: true }, state);
  return `${amount}\u00A0 (${rate})`;
}

export function ProfitAmounts({ profit, currency, fontSize }: Shown & { fontSize: number }) {
  const styles = styleBuilder.use();
  const { values, rates } = profit;
  const value = values[currency] ?? Number.NaN;
  const isNothing = Number.isNaN(value) || Math.abs(value) < 0.001;
  if (isNothing) {
    const nothing = Number.isNaN(value) ? undefined : 0;
    return (
      <Text style={[styles.amounts, { fontSize }]} numberOfLines={1}>
        <CurrencyText amount={nothing} />
        {`\u00A0 (${formatPercent(nothing)})`}
      </Text>
    );
  }
  const look = value > 0 ? styles.amounts__gain : styles.amounts__loss;
  return (
    <Text style={[styles.amounts, look, { fontSize }]} numberOfLines={1}>
      <CurrencyText values={values} sign />
      {'\u00A0 ('}
      <CurrencyText values={rates} percent sign />)
    </Text>
  );
}
