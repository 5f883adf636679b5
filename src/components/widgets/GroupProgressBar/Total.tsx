/*
 * Shows the sum that `GroupProgressBar` has already added up, under a bracket as wide as the bar.
 * With a label the sum opens a tooltip; without one it is plain, muted text.
 */
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { formatPercentExt } from '#/utils/format';

import { styleBuilder } from './styles';

/** A bracket under all shares, with their sum. */
export function Total({ sum, label }: { sum: number; label?: string }) {
  const styles = styleBuilder.use();
  // Formatted once, so that the visible sum and the one read out agree.
  const text = formatPercentExt(sum, { fractionDigits: 1, addSpace: false });
  return (
    <View style={styles.total}>
      <View style={styles.bracket} />
      <View style={styles.tick} />
      {label ? (
        <Tooltip title={label} accessibilityLabel={`Всего: ${text}`}>
          <Text style={styles.sum}>{text}</Text>
        </Tooltip>
      ) : (
        <Text style={[styles.sum, styles.sum__muted]}>{text}</Text>
      )}
    </View>
  );
}
