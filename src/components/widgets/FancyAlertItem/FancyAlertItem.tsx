import { LinearGradient } from 'expo-linear-gradient';
import { useRef, type ReactNode } from 'react';
import {
  Image,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type GestureResponderEvent,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
} from 'react-native';

import { CloseButtonV2 } from '#/components/buttons/CloseButtonV2/CloseButtonV2';
import { openAddress } from '#/platform/openAddress';
import { degToVector2 } from '#/theme';

import { FancyAlertTexts } from './FancyAlertTexts';
import {
  AROUND_CARD,
  getPictureSize,
  styleBuilder,
  useFancyAlertHeight,
  type FancyAlertSize,
} from './styles';

export type FancyAlertItemProps = {
  /** Passed to `onPress` and `onClose`. */
  id?: string;
  /** A small card has its place among the alerts of the home screen. */
  size?: FancyAlertSize;
  /** The line above the title. */
  prefix?: string;
  title: string;
  description?: ReactNode;
  descriptionStyle?: StyleProp<TextStyle>;
  /** How many lines of the description a small card has room for: 2 unless its letters are made smaller. */
  descriptionLines?: number;
  /** Drawn below the description. */
  descriptionContent?: ReactNode;
  badge?: number;
  closable?: boolean;
  onClose?: (id?: string) => unknown;
  onPress?: (id?: string) => unknown;
  /** The address that a press opens. */
  href?: string;
  textColor?: string;
  backgroundBaseColor?: string;
  backgroundEndColor?: string;
  /** The direction of the background's gradient, as in CSS. It runs from left to right without one. */
  gradientAngle?: number;
  iconSrc?: ImageSourcePropType;
  backgroundImageSrc?: ImageSourcePropType;
};

/** A finger that moves further than this, in points, swipes the row in which the card stands. */
const LONGEST_PRESS = 8;

const RIGHTWARDS = { start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } };

/** Calls `press` unless the finger has moved: a swipe may end on the card on which it began. */
function usePressWithoutSwipe(press: () => void) {
  const start = useRef({ x: 0, y: 0 });
  return {
    onPressIn: ({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) => {
      start.current = { x, y };
    },
    onPress: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      const way = Math.hypot(pageX - start.current.x, pageY - start.current.y);
      // Screen readers and keyboards press without a position, which makes the way NaN.
      if (!(way > LONGEST_PRESS)) {
        press();
      }
    },
  };
}

/** A card with a coloured background, which can be pressed. */
export function FancyAlertItem(props: FancyAlertItemProps) {
  const { id, size, badge = 0, closable, onClose, onPress, href } = props;
  const { backgroundBaseColor: from = '#EFF7FA', backgroundEndColor: to = from } = props;
  const { gradientAngle, backgroundImageSrc } = props;
  const styles = styleBuilder.use();
  const height = useFancyAlertHeight(size);
  const width = useWindowDimensions().width - AROUND_CARD;
  const direction = gradientAngle === undefined ? RIGHTWARDS : degToVector2(gradientAngle);

  const press = usePressWithoutSwipe(() => {
    onPress?.(id);
    if (href) {
      openAddress(href);
    }
  });

  return (
    <View style={[styles.card, { height }]}>
      <Pressable
        {...press}
        style={({ pressed }) => [styles.surface, pressed && styles.surface__pressed]}
        accessibilityRole="button"
      >
        <LinearGradient colors={[from, to]} {...direction} style={StyleSheet.absoluteFill} />
        {backgroundImageSrc !== undefined && (
          <Image
            source={backgroundImageSrc}
            style={[styles.picture, getPictureSize(width, height)]}
            fadeDuration={0}
          />
        )}
        <FancyAlertTexts {...props} badge={badge} />
      </Pressable>
      {/* The button stands beside the pressable card, not in it, because screen readers wouldn't reach it there. */}
      {closable && <CloseButtonV2 style={styles.close} onClose={() => onClose?.(id)} />}
    </View>
  );
}
