import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { accountCashbackHandler, accountCashbackModalHandler } from '#/state/account_cashback';
import { useBadgeCount } from '#/state/badge';
import { sendSimpleEvent } from '#/state/events';
import type { BoundProps, ConnectOptions } from '#/state/framework';

import { getBestRate, getCardProgress } from './cardRules';
import { CashbackInterestPromote } from './CashbackInterestPromote';
import { getNominativeMonthName } from './cashbackTexts';

export const cardOptions = {
  selectors: { cashback: accountCashbackHandler.selector },
  dispatch: { cashbackOpen: accountCashbackModalHandler.open, sendEvent: sendSimpleEvent },
  // The card keeps its offer while everything is loaded again.
  fetch: { cashback: accountCashbackHandler },
} satisfies ConnectOptions;

export type CardProps = BoundProps<typeof cardOptions>;

const styles = StyleSheet.create({
  // The card is too low for the room that the bar keeps below its amounts.
  progress: { marginTop: 4, marginBottom: -12 },
});

/** Points that lie beside the progress bar of a card. */
const AROUND_BAR = 60;

/** What the two cards that lead to the month's cashback have in common. */
export function useCashbackCard({ cashback, cashbackOpen, sendEvent }: CardProps) {
  const width = useWindowDimensions().width - AROUND_BAR;
  const isChosen = Boolean(cashback?.selection);
  const { raise, total } = getBestRate(cashback);
  const { value, max } = getCardProgress(cashback);

  function onPress() {
    if (!isChosen) {
      sendEvent('investor-cashback--alert-click');
    }
    cashbackOpen();
  }

  return {
    isChosen,
    month: getNominativeMonthName(cashback?.start_date),
    /** The best rate of the month. Nothing while there is no offer. */
    rate: total !== undefined && (
      <CashbackInterestPromote
        white
        newTotalInterestRate={total}
        oldBaseInterestRate={cashback?.old?.base_interest_rate}
        interestRate={raise}
      />
    ),
    /** Draws how far the investor has come; nothing before they have chosen a category. */
    drawProgress: (showLabel: boolean) =>
      isChosen && (
        <View style={[styles.progress, { width }]}>
          <HorizontalProgressBar
            type="success"
            size={showLabel ? 'large' : 'normal'}
            useStripes
            showLabel={showLabel}
            value={value}
            minValue={0}
            maxValue={max}
            accessibilityLabel="Пополнено"
          />
        </View>
      ),
    card: { id: '', size: 'small', badge: useBadgeCount('home/cashback'), onPress } as const,
  };
}
