import { View, type StyleProp, type TextStyle } from 'react-native';

import type { AccountNotificationDetails } from '#/api/home';
import { keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { formatAmountText } from '#/utils/format';

import { DashedLine } from './DashedLine';
import { detailsStyleBuilder } from './detailsStyles';

type Money = Pick<AccountNotificationDetails, 'income' | 'expense' | 'revenue' | 'loss'>;

type SumProps = {
  /** Says what the sum is. Only screen readers tell it. */
  name: string;
  sign?: string;
  amount: number;
  style: StyleProp<TextStyle>;
};

function Sum({ name, sign = '', amount, style }: SumProps) {
  const text = keepUnits(`${sign}${formatAmountText(amount)}`);
  return (
    <Text style={style} accessibilityLabel={`${name}: ${text}`}>
      {text}
    </Text>
  );
}

/**
 * The sums of an event: on the left what was moved, on the right what was earned or lost. The platform may send
 * expenses and losses as negative numbers.
 */
export function EventMoney(money: Money) {
  const styles = detailsStyleBuilder.use();
  const { income = 0, revenue = 0 } = money;
  const expense = Math.abs(money.expense ?? 0);
  const loss = Math.abs(money.loss ?? 0);
  if (!(income > 0 || revenue > 0 || expense > 0 || loss > 0)) {
    return null;
  }
  return (
    <>
      <DashedLine />
      <View style={styles.money}>
        <View>
          {income > 0 && <Sum name="Зачислено" amount={income} style={styles.money_moved} />}
          {expense > 0 && (
            <Sum name="Списано" sign="- " amount={expense} style={styles.money_moved} />
          )}
        </View>
        <View style={styles.money_results}>
          {revenue > 0 && (
            <Sum name="Доход" sign="+ " amount={revenue} style={styles.money_revenue} />
          )}
          {loss > 0 && <Sum name="Потери" sign="- " amount={loss} style={styles.money_loss} />}
        </View>
      </View>
    </>
  );
}
