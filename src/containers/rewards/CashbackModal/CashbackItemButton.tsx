import { memo } from 'react';
import { Pressable, View } from 'react-native';

import type { AccountCashback, CashbackCondition } from '#/api/rewards';
import { Text } from '#/components/text/Text/Text';
import { CashbackSelectionType } from '#/state/account/enums';
import { getTotalCashbackInterestRate, getTotalCashbackTerm } from '#/state/account_cashback/rules';
import { formatAmountShortText } from '#/utils/format';

import { CashbackInterestPromote } from '../CashbackCards/CashbackInterestPromote';
import { formatRaise, formatTerm } from '../CashbackCards/cashbackTexts';

import { styleBuilder } from './styles';

export type SelectCashback = (condition_id: number, type: CashbackSelectionType) => void;

type Props = {
  cashback: AccountCashback;
  item: CashbackCondition;
  /** What the cell raises. */
  type: CashbackSelectionType;
  showExtraBonus: boolean;
  isActive: boolean;
  isLocked: boolean;
  isDimmed: boolean;
  onSelect: SelectCashback;
};

/** One of the two raises of a category, with the cashback that it leads to. */
export const CashbackItemButton = memo(function CashbackItemButton({
  cashback,
  item,
  type,
  showExtraBonus,
  isActive,
  isLocked,
  isDimmed,
  onSelect,
}: Props) {
  const styles = styleBuilder.use();
  const taken = { type, extra: showExtraBonus };
  const isRate = type === CashbackSelectionType.INTEREST_RATE;
  const rate = getTotalCashbackInterestRate(cashback, item, taken);
  const term = `${formatTerm(getTotalCashbackTerm(cashback, item, taken))} мес`;
  const from = `от ${formatAmountShortText(item.min_amount)}`;
  return (
    <Pressable
      style={[styles.cell, isActive && styles.cell__active, isDimmed && styles.dimmed]}
      onPress={() => onSelect(item.condition_id, type)}
      disabled={isLocked}
      accessibilityRole="radio"
      aria-checked={isActive}
      accessibilityLabel={isRate ? `${formatRaise(rate)} годовых ${from}` : `${term} ${from}`}
    >
      <View style={[styles.marker, isActive && styles.marker__active]} />
      <Text style={[styles.value, isActive && styles.value__active]}>
        {isRate ? (
          <CashbackInterestPromote
            newTotalInterestRate={rate}
            oldBaseInterestRate={cashback.old?.base_interest_rate}
            interestRate={rate - (cashback.base_interest_rate || 0)}
            white={isActive}
          />
        ) : (
          term
        )}
      </Text>
    </Pressable>
  );
});
