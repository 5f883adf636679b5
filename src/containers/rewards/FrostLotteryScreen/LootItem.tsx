import { View } from 'react-native';

import { CupIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

/** A prize of the lottery. */
export function LootItem({ title, content }: { title: string; content: string }) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.loot} accessible>
      <View style={styles.lootHeader}>
        <CupIcon />
        <Text style={styles.lootTitle}>{title}</Text>
      </View>
      <Text style={styles.lootText}>{content}</Text>
    </View>
  );
}
