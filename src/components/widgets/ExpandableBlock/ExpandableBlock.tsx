import { useState, type ReactNode } from 'react';
import {
  Animated,
  Pressable,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { FONT_SIZE_LARGE } from '#/theme';
import { useLatestValue } from '#/utils/useLatestValue';

import { ChevronDownIcon } from './ChevronDownIcon';
import { AROUND_TITLE, styleBuilder } from './styles';
import { useExpansion } from './useExpansion';

export type ExpandableBlockProps = {
  title?: string;
  /** Whether the block is open at first. Later changes have no effect: only taps open and close it. */
  expanded?: boolean;
  onChange?: (isExpanded: boolean) => unknown;
  arrow?: boolean | null;
  noBorder?: boolean;
  noShadow?: boolean;
  headerStyles?: StyleProp<ViewStyle>;
  headerTitleStyles?: StyleProp<TextStyle>;
  children?: ReactNode;
};

/** A card that opens and closes by a tap on its header. */
export function ExpandableBlock({
  title = '',
  expanded = false,
  onChange,
  arrow = true,
  noBorder,
  noShadow,
  headerStyles,
  headerTitleStyles,
  children,
}: ExpandableBlockProps) {
  const styles = styleBuilder.use();
  const fontSize = useFittingSize(longestWord(title), {
    width: useWindowDimensions().width - AROUND_TITLE,
    fontSize: FONT_SIZE_LARGE,
  });
  const [isExpanded, setExpanded] = useState(expanded);
  const { getLatest, report } = useLatestValue(isExpanded, (next) => {
    setExpanded(next);
    onChange?.(next);
  });
  const { windowStyle, chevronStyle, onContentLayout } = useExpansion(isExpanded);

  return (
    <View style={[styles.card, !noShadow && styles.card__shadow]}>
      <View style={styles.clip}>
        <Pressable
          style={({ pressed }) => [
            styles.header,
            noBorder && styles.header__noBorder,
            headerStyles,
            pressed && styles.header__pressed,
          ]}
          onPress={() => report(!getLatest())}
          accessibilityRole="button"
          aria-expanded={isExpanded}
        >
          <Text style={[styles.title, { fontSize }, headerTitleStyles]}>{title}</Text>
          {Boolean(arrow) && (
            <Animated.View style={chevronStyle}>
              <ChevronDownIcon />
            </Animated.View>
          )}
        </Pressable>
        <Animated.View style={[styles.window, windowStyle]} aria-hidden={!isExpanded}>
          <View style={styles.content} onLayout={onContentLayout}>
            {children}
          </View>
        </Animated.View>
      </View>
    </View>
  );
}
