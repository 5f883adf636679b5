import type { LotteryTicket } from '#/api/rewards';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

/** A ticket of the investor, which may have won or been lost. */
export function TicketItem({ title, active, winner }: LotteryTicket) {
  const styles = styleBuilder.use();
  const state = winner ? ', выиграл' : active ? '' : ', не участвует';
  return (
    <Text
      style={[
        styles.ticket,
        !active && styles.ticket__lost,
        winner && styles.ticket__winner,
        !active && styles.ticket__struck,
      ]}
      accessibilityLabel={title + state}
    >
      {title}
    </Text>
  );
}
