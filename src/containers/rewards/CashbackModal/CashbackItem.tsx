import { memo } from 'react';
import { Image, View } from 'react-native';

import type { AccountCashback, CashbackCondition, CashbackSelection } from '#/api/rewards';
import { Text } from '#/components/text/Text/Text';
import { CashbackSelectionType } from '#/state/account/enums';
import { formatAmountShortText } from '#/utils/format';

import { CashbackItemButton, type SelectCashback } from './CashbackItemButton';
import { styleBuilder } from './styles';
import { TableRow } from './TableRow';

/** The pictures of the rows. All further rows have the last one. */
const CASHBACK_ICONS: readonly number[] = [
  require('#/img/fire-green.png'),
  require('#/img/fire-yellow.png'),
  require('#/img/fire-orange.png'),
  require('#/img/fire-red.png'),
];

type Props = {
  cashback: AccountCashback;
  item: CashbackCondition;
  index: number;
  /** The investor's choice, if it is in this row. */
  selectCashback: CashbackSelection | undefined;
  /** Shows what the "extra" cashback gives. */
  showExtraBonus: boolean;
  onSelect: SelectCashback;
  /** True if nothing can be chosen any more. */
  isLocked: boolean;
  /** True if the investor may not move to this row. */
  isDimmed: boolean;
  /** True if the investor may only exchange the stored choice for another one of the same type. */
  isCashbackEdit: boolean;
};

const KINDS = [CashbackSelectionType.INTEREST_RATE, CashbackSelectionType.TERM];

const Amount = memo(function Amount({ index, amount }: { index: number; amount: number }) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.amount}>
      <Image source={CASHBACK_ICONS[Math.min(index, 3)]} style={styles.fire} />
      <Text style={styles.amountText}>{formatAmountShortText(amount)}</Text>
    </View>
  );
});

/** One of the month's categories: what it takes, and the two raises to choose from. */
export const CashbackItem = memo(function CashbackItem({
  cashback,
  item,
  index,
  selectCashback,
  showExtraBonus,
  onSelect,
  isLocked,
  isDimmed,
  isCashbackEdit,
}: Props) {
  const styles = styleBuilder.use();
  const stored = cashback.selection?.type;
  return (
    <View style={isDimmed && styles.dimmed} role="group" aria-disabled={isDimmed}>
      <TableRow first={<Amount index={index} amount={item.min_amount} />}>
        {KINDS.map((type) => (
          <CashbackItemButton
            key={type}
            cashback={cashback}
            item={item}
            type={type}
            showExtraBonus={showExtraBonus}
            isActive={selectCashback?.type === type}
            isLocked={isLocked || isDimmed || (isCashbackEdit && stored !== type)}
            isDimmed={isCashbackEdit && stored !== type}
            onSelect={onSelect}
          />
        ))}
      </TableRow>
    </View>
  );
});
