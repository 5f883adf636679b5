import {
  TouchableOpacity,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { LegendTexts, type LegendTextsProps } from './LegendTexts';
import { styleBuilder } from './styles';

export type LegendItemProps<Id> = LegendTextsProps & {
  /** Handed back to the callbacks. */
  id?: Id;
  narrow?: boolean;
  /** Draws a chip. */
  outline?: boolean;
  onClick?: (id: Id) => unknown;
  /** Only heard of along with `onClick`. */
  onLongPress?: (id: Id) => unknown;
  onLayout?: (id: Id, width: number) => unknown;
  style?: StyleProp<ViewStyle>;
};

/** A line of a legend or of statistics: a dot, a title and a value. */
export function LegendItem<Id = undefined>({
  id: givenId,
  narrow,
  outline,
  onClick,
  onLongPress,
  onLayout,
  style,
  ...texts
}: LegendItemProps<Id>) {
  const styles = styleBuilder.use();
  // Whoever leaves it out has callbacks that do without.
  const id = givenId as Id;
  const box = {
    style,
    onLayout:
      onLayout &&
      (({ nativeEvent }: LayoutChangeEvent) => void onLayout(id, nativeEvent.layout.width)),
  };
  const line = (
    <View
      style={[
        styles.line,
        narrow && styles.line__narrow,
        outline && styles.line__outline,
        outline && texts.inactive && styles.line__outline_inactive,
      ]}
    >
      <LegendTexts {...texts} />
    </View>
  );
  return onClick ? (
    <TouchableOpacity
      {...box}
      onPress={() => onClick(id)}
      onLongPress={onLongPress && (() => onLongPress(id))}
      accessibilityRole="button"
      aria-selected={!texts.inactive}
    >
      {line}
    </TouchableOpacity>
  ) : (
    <View {...box}>{line}</View>
  );
}
