import { View } from 'react-native';

import { detailsStyleBuilder } from './detailsStyles';

/** The upper edge of a dashed frame: phones draw no single side of one in dashes. */
export function DashedLine({ isPrimary = false }: { isPrimary?: boolean }) {
  const styles = detailsStyleBuilder.use();
  return (
    <View style={styles.dashes}>
      <View style={[styles.dashes_frame, isPrimary && styles.dashes_frame__primary]} />
    </View>
  );
}
