import { View } from 'react-native';

import type { AccountSummary } from '#/api/profileAccount';
import { Container } from '#/components/pages/Container/Container';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { COLOR_ERROR_TEXT__THEMED, COLOR_GREY_DARK, COLOR_SUCCESS } from '#/theme';
import { formatAmountText } from '#/utils/format';

import { getBreakdown, type Balance, type BreakdownRow } from './breakdown';
import { breakdownStyles as styles } from './breakdownStyles';

/** Taken from the dark theme, because hints have a dark background in both themes. */
const COST_COLOR = COLOR_ERROR_TEXT__THEMED.get('dark');

function getColor({ value, kind }: BreakdownRow) {
  if (!value) {
    return COLOR_GREY_DARK;
  }
  return kind === 'income' && value > 0 ? COLOR_SUCCESS : COST_COLOR;
}

function getSummaryHintValue(row: BreakdownRow) {
  const { title, value, kind } = row;
  // Values below 0 are written with their own minus.
  const sign = value && value > 0 ? `${kind === 'income' ? '+' : '-'} ` : '';
  return (
    <View key={title} style={styles.row} accessible>
      <Text style={styles.title}>{title}: </Text>
      <Text style={[styles.value, { color: getColor(row) }]} numberOfLines={1} adjustsFontSizeToFit>
        {sign + formatAmountText(value)}
      </Text>
    </View>
  );
}

type SummaryBreakdownProps = { summary?: AccountSummary; balance?: Balance };

/** Lists what a profit is made of. The sums are in roubles, whatever currency the investor has chosen. */
export function SummaryBreakdown({ summary, balance }: SummaryBreakdownProps) {
  const [results, tax] = getBreakdown(summary, balance);
  return (
    <>
      <Container underlined>{results.map(getSummaryHintValue)}</Container>
      <Container>
        <TextParagraph white noMargin>
          Справочно:
        </TextParagraph>
        {tax.map(getSummaryHintValue)}
      </Container>
    </>
  );
}
