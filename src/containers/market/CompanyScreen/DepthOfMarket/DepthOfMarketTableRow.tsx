import { memo } from 'react';
import { Pressable, View } from 'react-native';

import type { ExchangeDomRecord, OrderSide } from '#/api/marketExchange';
import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import type { openExchangeLoanModal } from '#/state/exchange';
import { equals } from '#/utils/equals';
import { formatPercentCss, formatPercentExt } from '#/utils/format';

import { rowStyleBuilder } from './styles';

type Props = {
  loan_id: number;
  sell_enabled: boolean;
  operationsDisabled: boolean;
  item: ExchangeDomRecord;
  /** The largest volume at any price of the book. Its bar is as wide as the column. */
  maxAmount: number;
  openExchangeLoanModal: (...order: Parameters<typeof openExchangeLoanModal>) => void;
};

const percent = (share?: number) => formatPercentExt(share, { fractionDigits: 1, addSpace: false });

const NAMES = { buy: 'Заявки на покупку', sell: 'Заявки на продажу' };

/** The orders of one side at a price. The investor trades with them by a press. */
function Orders({ side, ...props }: Props & { side: OrderSide }) {
  const { loan_id, sell_enabled, operationsDisabled, item, maxAmount } = props;
  const styles = rowStyleBuilder.use();
  const { price, amount, count, personal_count = 0 } = item;
  const total = Math.abs(count);
  const own = personal_count > 0 && (
    <View style={[styles.badge, styles[`badge__${side}`]]}>
      <Text style={styles.badge_text}>{personal_count}</Text>
    </View>
  );
  const name = `${NAMES[side]} по цене ${percent(price)}: ${total}`;
  return (
    <Pressable
      style={({ pressed }) => [styles.side, pressed && styles.side__pressed]}
      // Whoever presses an order to buy wants to sell, and the other way round.
      onPress={() =>
        props.openExchangeLoanModal(side === 'buy' ? 'sell' : 'buy', loan_id, undefined, price)
      }
      disabled={operationsDisabled || (side === 'buy' && !sell_enabled)}
      accessibilityRole="button"
      accessibilityLabel={personal_count > 0 ? `${name}, из них ваших ${personal_count}` : name}
    >
      <View
        style={[
          styles.bar,
          styles[`bar__${side}`],
          { width: formatPercentCss(Math.abs(amount) / maxAmount) as `${number}%` },
        ]}
      />
      <View style={[styles.figures, styles[`figures__${side}`]]}>
        {side === 'buy' && own}
        <Text style={[styles.count, styles[`count__${side}`]]}>{total}</Text>
        {side === 'sell' && own}
      </View>
    </Pressable>
  );
}

/** The width of a price such as "104,1%" in letters of the usual size. */
const FIGURE_WIDTH = 44;

function Row(props: Props) {
  const styles = rowStyleBuilder.use();
  const { price, ytm, amount } = props.item;
  // Large letters take the room that they need from the bars.
  const minWidth = FIGURE_WIDTH * useFontScale();
  return (
    <View style={styles.row}>
      <View style={styles.card} />
      {amount < 0 ? <Orders {...props} side="buy" /> : <View style={styles.side} />}
      <Text style={[styles.price, { minWidth }]}>{percent(price)}</Text>
      <Text
        style={[styles.price, styles.rate, { minWidth }]}
        accessibilityLabel={`ставка ${percent(ytm)}`}
      >
        {percent(ytm)}
      </Text>
      {amount > 0 ? <Orders {...props} side="sell" /> : <View style={styles.side} />}
    </View>
  );
}

/** One price of an order book. After a refresh it is drawn anew only if something about it has changed. */
export const DepthOfMarketTableRow = memo(Row, equals);
