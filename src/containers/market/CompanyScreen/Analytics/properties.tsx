import type { ReactNode } from 'react';
import { View } from 'react-native';

import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { formatAmountWithPostfixText, type Numeric } from '#/utils/format';

import { styleBuilder } from '../styles';

type PropertyProps = { title: string; value: string; marker?: ReactNode };

function AnalyticProperty({ title, value, marker }: PropertyProps) {
  const styles = styleBuilder.use();
  return (
    <View style={[styles.row, Boolean(marker) && styles.row__marked]} accessible>
      {marker}
      <Text style={styles.row_title}>{title}</Text>
      <Text style={styles.row_value}>{value}</Text>
    </View>
  );
}

const formatWhole = (amount: Numeric) => keepAmounts(formatAmountWithPostfixText(amount));

/** A line with an amount. `marker` stands before its title. */
export const renderAnalyticPropertyWithDelta = (
  title: string,
  amount: Numeric,
  marker?: ReactNode,
) => <AnalyticProperty title={title} value={formatWhole(amount)} marker={marker} />;

/** A line with an amount, and with the number of cases that it is made of. */
export const renderAnalyticPropertyWithCount = (title: string, amount: Numeric, count?: number) => (
  <AnalyticProperty title={title} value={`${formatWhole(amount)}\u00A0(${count ?? ''})`} />
);
