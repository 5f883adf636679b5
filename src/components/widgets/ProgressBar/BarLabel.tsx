import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import type { Numeric } from '#/utils/format';

import { filledPercent } from './fill';

export type BarLabelProps = {
  text?: string;
  style: StyleProp<TextStyle>;
  /** Given inside the fill, which shows as much of the text as it covers. */
  filled?: Numeric;
};

/**
 * A text in the middle of a bar. No colour can be read on track and fill alike, so it is written on the track, and in
 * another colour inside the fill once more.
 */
export function BarLabel({ text, style, filled }: BarLabelProps) {
  const percent = filled === undefined ? 100 : filledPercent(filled);
  return percent > 0 ? (
    // As wide as the track, also inside the fill.
    <View
      style={[styles.area, { width: `${10_000 / percent}%` }]}
      aria-hidden={filled !== undefined}
    >
      <Text style={style} allowFontScaling={false} numberOfLines={1}>
        {text}
      </Text>
    </View>
  ) : null;
}

const styles = StyleSheet.create({ area: { position: 'absolute', top: 0, left: 0 } });
