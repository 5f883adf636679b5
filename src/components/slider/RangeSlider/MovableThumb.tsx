import { useMemo } from 'react';
import { View, type AccessibilityActionEvent } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';

import { FloatingLabel, Notch, Thumb, ThumbDisabled } from './parts';
import { viewStyles } from './styles';
import { buildThumbGesture, type ThumbOptions } from './thumbGesture';

type Props = ThumbOptions & {
  title: string;
  text: string | number;
  isHeld: boolean;
  onStep: (direction: 1 | -1) => void;
};

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

/** A thumb that fingers and screen readers can move. It has a label above it while a finger holds it. */
export function MovableThumb({ title, text, isHeld, onStep, ...options }: Props) {
  const { thumb, isSingle, isDisabled, rail, hold } = options;
  const gesture = useMemo(
    () => buildThumbGesture({ thumb, isSingle, isDisabled, rail, hold }),
    [thumb, isSingle, isDisabled, rail, hold],
  );
  const place = rail[thumb];
  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: `${place.get() * 100}%` }],
  }));
  return (
    <Animated.View style={[viewStyles.layer, style]} pointerEvents="box-none">
      <GestureDetector gesture={gesture}>
        <View
          style={viewStyles.touch}
          collapsable={false}
          accessible
          accessibilityRole="adjustable"
          accessibilityLabel={title || 'Значение'}
          aria-valuetext={String(text)}
          accessibilityState={{ disabled: isDisabled }}
          accessibilityActions={isDisabled ? [] : ACTIONS}
          onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
            onStep(nativeEvent.actionName === 'increment' ? 1 : -1)
          }
        >
          {isDisabled ? <ThumbDisabled /> : <Thumb />}
        </View>
      </GestureDetector>
      {isHeld && <LabelAbove place={place} text={text} />}
    </Animated.View>
  );
}

/** Least distance between the notch and the corners of the label, in points. */
const CORNER = 12;

/** The label of a held thumb. It moves inwards near the ends of the rail, so that it stays on the screen. */
function LabelAbove({ place, text }: { place: SharedValue<number>; text: string | number }) {
  const style = useAnimatedStyle(() => ({
    transform: [
      { translateX: `${place.get() * -100}%` },
      { translateX: (place.get() * 2 - 1) * CORNER },
    ],
  }));
  return (
    <View style={viewStyles.float} pointerEvents="none">
      <Animated.View style={style}>
        <FloatingLabel text={text} />
      </Animated.View>
      <Notch style={viewStyles.notch} />
    </View>
  );
}
