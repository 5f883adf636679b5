import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import type { Numeric } from '#/utils/format';

import { filledPercent } from './fill';

export type BarLabelProps = {
  text?: string;
  style: StyleProp<TextStyle>;
  /** How much of the bar is filled. Only given for the copy of the text inside the fill. */
  filled?: Numeric;
};

/**
 * A text in the middle of a bar. No colour is readable on both track and fill, so a bar draws the text twice: on the
 * track, and in another colour inside the fill, which cuts off what reaches beyond it.
 */
export function BarLabel({ text, style, filled }: BarLabelProps) {
  const percent = filled === undefined ? 100 : filledPercent(filled);
  return percent > 0 ? (
    // Inside the fill, too, the text gets the width of the whole track, so that both copies lie in the same place.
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
