import type { AccountCashback, CashbackCondition, CashbackSelection } from '#/api/rewards';
import { Text } from '#/components/text/Text/Text';
import { getTotalCashbackInterestRate, getTotalCashbackTerm } from '#/state/account_cashback/rules';

import { formatRaise, formatTerm, monthWord } from '../CashbackCards/cashbackTexts';

import { styleBuilder } from './styles';

type Props = {
  cashback: AccountCashback;
  selectedCondition: CashbackCondition | undefined;
  selection: CashbackSelection | undefined;
};

/** What the investor gets with the chosen category, or without one. */
export function TotalCashbackLabel({ cashback, selectedCondition, selection }: Props) {
  const styles = styleBuilder.use();
  const rate = getTotalCashbackInterestRate(cashback, selectedCondition, selection);
  const term = getTotalCashbackTerm(cashback, selectedCondition, selection);
  return (
    <Text style={styles.total}>
      {formatRaise(rate)} годовых на {formatTerm(term)} {monthWord(term)}
    </Text>
  );
}
