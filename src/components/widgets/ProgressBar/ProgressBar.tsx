import { View } from 'react-native';

import type { Numeric } from '#/utils/format';

import { BarLabel } from './BarLabel';
import { describeFill, fillWidth } from './fill';
import { styleBuilder } from './styles';

export type ProgressBarProps = {
  /** How much of the bar is filled, from 0 to 1. */
  progress: Numeric;
  type?: 'primary' | 'success' | 'success_opaque' | 'warning' | 'danger' | 'default' | 'info';
  label?: string;
};

/** A bar with a text on it, such as "Собрано 45%". */
export function ProgressBar({ progress, type, label }: ProgressBarProps) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.track} {...describeFill(progress, label)}>
      <BarLabel text={label} style={styles.label} />
      <View style={[styles.fill, { width: fillWidth(progress) }, type && styles[`fill__${type}`]]}>
        <BarLabel
          text={label}
          style={[styles.label, type && styles[`label__${type}`]]}
          filled={progress}
        />
      </View>
    </View>
  );
}
