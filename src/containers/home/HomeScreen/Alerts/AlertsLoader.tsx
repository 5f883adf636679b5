import { View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { useFancyAlertHeight } from '#/components/widgets/FancyAlertItem/styles';

import { styleBuilder } from './styles';

/** Stands in the place of the cards, and is as high as they are, so that nothing below them moves. */
export function AlertsLoader() {
  const styles = styleBuilder.use();
  const height = useFancyAlertHeight('small');
  return (
    <View style={styles.row}>
      <View style={[styles.frame, styles.frame__loading, { height }]}>
        <ThemedActivityIndicator size="large" />
      </View>
      <View style={styles.dots} />
    </View>
  );
}
