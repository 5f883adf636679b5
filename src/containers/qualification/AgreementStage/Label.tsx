import { View } from 'react-native';

import { fixedIcon, line } from '#/components/icons/Icons/drawing';
import { Text } from '#/components/text/Text/Text';
import { COLOR_SUCCESS } from '#/theme';

import { styleBuilder } from './styles';

const TickIcon = fixedIcon(
  { grid: [12, 10], shapes: [line('M1.25 5.25 4.5 8.5 10.75 1.5')] },
  COLOR_SUCCESS,
);

/** A small badge with a check mark. */
export function Label({ title }: { title: string }) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.label}>
      <TickIcon />
      <Text style={styles.labelText}>{title}</Text>
    </View>
  );
}
