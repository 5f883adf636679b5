import {
  TouchableOpacity,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { isReadAsOne, LegendTexts, type LegendTextsProps } from './LegendTexts';
import { styleBuilder } from './styles';

export type LegendItemProps<Id> = LegendTextsProps & {
  /** Passed to the callbacks, so that several items can share them. */
  id?: Id;
  narrow?: boolean;
  /** Draws the item as a chip, with a border around it. */
  outline?: boolean;
  onClick?: (id: Id) => unknown;
  /** Has an effect only if `onClick` is given, too. */
  onLongPress?: (id: Id) => unknown;
  onLayout?: (id: Id, width: number) => unknown;
  style?: StyleProp<ViewStyle>;
  /**
   * False if the item stands in a button. Android names a button after the texts in it, but not after those that its
   * screen reader stops at by themselves.
   */
  accessible?: boolean;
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
  accessible,
  ...texts
}: LegendItemProps<Id>) {
  const styles = styleBuilder.use();
  // If `id` is left out, the type `Id` is `undefined`, so that is what the callbacks expect.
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
        texts.wraps && styles.line__wraps,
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
    <View {...box} accessible={accessible ?? isReadAsOne(texts)}>
      {line}
    </View>
  );
}
