import { View } from 'react-native';

import { detailsStyleBuilder } from './detailsStyles';

/** A dashed line. It is the upper edge of a dashed frame, because phones can't draw a single edge in dashes. */
export function DashedLine({ isPrimary = false }: { isPrimary?: boolean }) {
  const styles = detailsStyleBuilder.use();
  return (
    <View style={styles.dashes}>
      <View style={[styles.dashes_frame, isPrimary && styles.dashes_frame__primary]} />
    </View>
  );
}
