import { Text } from '#/components/text/Text/Text';

import { formatRaise } from './cashbackTexts';
import { styleBuilder } from './promoteStyles';

type Props = {
  newTotalInterestRate: number | undefined;
  /** The base rate before the platform changed it. What the total would be with it is shown struck out. */
  oldBaseInterestRate?: number;
  /** What is added to the base rate. */
  interestRate?: number;
  /** For a coloured background. */
  white?: boolean;
};

/** The yearly rate of a cashback, as a part of a text. */
export function CashbackInterestPromote({
  newTotalInterestRate,
  oldBaseInterestRate,
  interestRate = 0,
  white,
}: Props) {
  const styles = styleBuilder.use();
  const total = formatRaise(newTotalInterestRate);
  if (!oldBaseInterestRate) {
    return total;
  }
  return (
    <Text>
      <Text style={[styles.former, white && styles.former__white]}>
        {formatRaise(interestRate + oldBaseInterestRate)}
      </Text>
      {'\u00a0'}
      <Text style={[styles.total, white && styles.total__white]}>{total}</Text>
    </Text>
  );
}
