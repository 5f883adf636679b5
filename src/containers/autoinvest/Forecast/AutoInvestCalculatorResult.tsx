import { View } from 'react-native';

import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { formatAmountShortText, formatPercentExt } from '#/utils/format/numbers';

import { styleBuilder } from './styles';

type ItemProps = {
  title: string;
  content: string;
  /** An explanation that opens when the title is tapped. */
  hint?: string;
  highlightedValue?: boolean;
};

/** One figure of a forecast, with its name. */
export function AutoInvestCalculatorResultItem({
  title,
  content,
  hint,
  highlightedValue,
}: ItemProps) {
  const styles = styleBuilder.use();
  const name = <Text style={styles.title_text}>{title}</Text>;
  return (
    // A screen reader reads the name together with its figure. A name with a hint is a button of its own.
    <View style={styles.row} accessible={!hint}>
      <View style={styles.title}>
        {hint ? (
          <Tooltip title={hint} spotMargin={6}>
            {name}
          </Tooltip>
        ) : (
          name
        )}
      </View>
      <Text style={[styles.content, highlightedValue && styles.content__highlighted]}>
        {keepAmounts(content)}
      </Text>
    </View>
  );
}

/** Writes a range of sums. A sum that isn't known is a dash. */
export const formatSums = (min: number | undefined, max: number | undefined) =>
  `${formatAmountShortText(min)} - ${formatAmountShortText(max)}`;

const formatYield = (rate: number) => formatPercentExt(rate, { fractionDigits: 2 });

type ResultProps = {
  expectedIncome: { minIncome?: number; maxIncome?: number };
  expectedYield: { minYield: number; maxYield: number };
  expectedCapital: { minCapital?: number; maxCapital?: number };
};

/** What autoinvest is expected to earn. */
export const AutoInvestCalculatorResult = ({
  expectedIncome,
  expectedYield,
  expectedCapital,
}: ResultProps) => (
  <View>
    <AutoInvestCalculatorResultItem
      title="Ожидаемый доход"
      content={formatSums(expectedIncome.minIncome, expectedIncome.maxIncome)}
    />
    <AutoInvestCalculatorResultItem
      title="Ожидаемая доходность"
      content={`${formatYield(expectedYield.minYield)} - ${formatYield(expectedYield.maxYield)}`}
    />
    <AutoInvestCalculatorResultItem
      title="Ожидаемый размер капитала"
      content={formatSums(expectedCapital.minCapital, expectedCapital.maxCapital)}
    />
  </View>
);
