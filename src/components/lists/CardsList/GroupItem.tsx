import { Text } from '#/components/text/Text/Text';
import type { CardsListGroup } from '#/utils/cardsList';

import { styleBuilder } from './styles';

export function GroupItem({ group: { key, title } }: { group: CardsListGroup }) {
  const styles = styleBuilder.use();
  const text = typeof title === 'function' ? title() : title || String(key ?? '');
  return text ? (
    <Text style={styles.group} accessibilityRole="header">
      {text}
    </Text>
  ) : null;
}
