import type { ReactNode } from 'react';
import { View } from 'react-native';

import { keepAmounts } from '#/components/text/Text/amounts';
import { longestWord, useTextWidth } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { FONT_SIZE_SMALL } from '#/theme';
import { formatAmountWithPostfixText, type Numeric } from '#/utils/format';

import { styleBuilder } from '../styles';

type PropertyProps = { title: string; value: string; marker?: ReactNode };

function AnalyticProperty({ title, value, marker }: PropertyProps) {
  const styles = styleBuilder.use();
  // If the value leaves the title less room, it moves below it.
  const flexBasis = useTextWidth(longestWord(title), FONT_SIZE_SMALL);
  return (
    <View
      style={[styles.row, styles.row__wrapping, Boolean(marker) && styles.row__marked]}
      accessible
    >
      {marker}
      <Text style={[styles.row_title, { flexBasis }]}>{title}</Text>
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
