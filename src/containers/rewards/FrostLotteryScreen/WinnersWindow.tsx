import { View } from 'react-native';

import type { LotteryWinner } from '#/api/rewards';
import { Button } from '#/components/buttons/Button/Button';
import { Text } from '#/components/text/Text/Text';
import { Modal } from '#/components/windows/Modal/Modal';

import { styleBuilder } from './styles';

type Props = { isOpen: boolean; winners: readonly LotteryWinner[]; onClose: () => void };

export function WinnersWindow({ isOpen, winners, onClose }: Props) {
  const styles = styleBuilder.use();
  return (
    <Modal isOpen={isOpen} onClose={onClose} title="Обладатели призов">
      <View style={[styles.winner, styles.winner__header]}>
        <Text style={[styles.cell, styles.cell__header]}>Билет</Text>
        <Text style={[styles.cell, styles.cell__header]}>Кол-во билетов</Text>
        <Text style={[styles.cell, styles.cell__header, styles.cell__wide]}>Приз</Text>
      </View>
      {winners.map(({ name, tickets_count, loot_title }) => (
        <View key={`${name} ${loot_title}`} style={styles.winner} accessible>
          <Text style={styles.cell}>{name}</Text>
          <Text style={[styles.cell, styles.cell__count]}>{tickets_count}</Text>
          <Text style={[styles.cell, styles.cell__wide]}>{loot_title}</Text>
        </View>
      ))}
      <Button type="secondary" text="Закрыть" style={styles.close} onClick={onClose} />
    </Modal>
  );
}
