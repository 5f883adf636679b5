import { View } from 'react-native';

import type { AccountNotificationDetails } from '#/api/home';
import { keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { formatAmountText } from '#/utils/format';

import { DashedLine } from './DashedLine';
import { detailsStyleBuilder } from './detailsStyles';

type Money = Pick<AccountNotificationDetails, 'income' | 'expense' | 'revenue' | 'loss'>;

const show = (sign: string, amount: number) => keepUnits(`${sign}${formatAmountText(amount)}`);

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
          {income > 0 && <Text style={styles.money_moved}>{show('', income)}</Text>}
          {expense > 0 && <Text style={styles.money_moved}>{show('- ', expense)}</Text>}
        </View>
        <View style={styles.money_results}>
          {revenue > 0 && <Text style={styles.money_revenue}>{show('+ ', revenue)}</Text>}
          {loss > 0 && <Text style={styles.money_loss}>{show('- ', loss)}</Text>}
        </View>
      </View>
    </>
  );
}
