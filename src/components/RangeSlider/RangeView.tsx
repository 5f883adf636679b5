/*
 * Draws a rail with one or two thumbs and turns moves into positions for the owner. `useThumbs`
 * yields the shared values that animated styles read, so thumbs and the selected part can follow a
 * finger without a render for each frame. Drags go through `buildThumbGesture` and `hold`; a
 * screen reader's steps go through `onMove` directly. The rail must report its width on layout,
 * which is stored in `rail.length`.
 */
import { useMemo, type ReactNode } from 'react';
import { View, type AccessibilityActionEvent } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';

import { keepApart, type Positions, type ThumbName } from './hold';
import {
  FloatingLabel,
  Notch,
  Rail,
  RailDisabled,
  RailSelected,
  Thumb,
  ThumbDisabled,
} from './parts';
import { stepAside, type Scale } from './scale';
import { viewStyles } from './styles';
import { buildThumbGesture, type ThumbOptions } from './thumbGesture';
import { useThumbs, type RailValues } from './useThumbs';

type Props = Positions & {
  scale: Scale;
  /** Whether only the lower thumb is there. */
  isSingle: boolean;
  isDisabled: boolean;
  /** What is chosen here, for screen readers. */
  name?: string;
  /**
   * Gives both the floating label and the value that screen readers say.
   */
  textAt: (position: number) => string | number;
  /** Called by the investor's own moves only. */
  onMove: (positions: Positions) => void;
};

/** The rail with its thumbs, which move from step to step of a scale. */
export function RangeView({ name = '', textAt, ...options }: Props) {
  const { scale, isSingle, isDisabled, onMove } = options;
  const { held, hold, rail } = useThumbs(options);
  // While a thumb is held, texts and steps go by the held positions, otherwise by those from the
  // owner.
  const positions = held ?? options;

  // Called as a function, not used as a component: a component made during a render would be a new
  // type each time, and its thumbs would be mounted anew in the middle of a drag.
  const drawThumb = (thumb: ThumbName, title: string) => (
    <MovableThumb
      thumb={thumb}
      title={title}
      text={textAt(positions[thumb])}
      isHeld={held?.thumb === thumb}
      isSingle={isSingle}
      isDisabled={isDisabled}
      rail={rail}
      hold={hold}
      onStep={(direction) => {
        const position = stepAside(scale, positions[thumb], direction);
        // Both positions are handed over, with this thumb's replaced. `keepApart` is left out for
        // a single thumb, which has no neighbour on the rail to respect.
        onMove({
          ...positions,
          [thumb]: isSingle ? position : keepApart(thumb, position, positions),
        });
      }}
    />
  );
  return (
    <GestureHandlerRootView style={viewStyles.root} pointerEvents="box-none">
      <View
        style={viewStyles.rail}
        pointerEvents="box-none"
        onLayout={({ nativeEvent }) => rail.length.set(nativeEvent.layout.width)}
        testID="rail"
      >
        <Rail />
        <SelectedPart rail={rail} isSingle={isSingle}>
          {isDisabled ? <RailDisabled /> : <RailSelected />}
        </SelectedPart>
        {drawThumb('low', isSingle ? name : `${name} от`.trim())}
        {!isSingle && drawThumb('high', `${name} до`.trim())}
      </View>
    </GestureHandlerRootView>
  );
}

type SelectedPartProps = { rail: RailValues; isSingle: boolean; children: ReactNode };

function SelectedPart({ rail, isSingle, children }: SelectedPartProps) {
  const { low, high } = rail;
  const style = useAnimatedStyle(() => {
    // Positions are shares of the rail from 0 to 1. A single thumb selects from the rail's start
    // up to itself.
    const start = isSingle ? 0 : low.get();
    const end = isSingle ? low.get() : high.get();
    // Scaled about its middle, since a new width would be laid out anew for each frame.
    const middle = (start + end) / 2;
    // From 0.2 to 0.6 the middle is 0.4: the part moves by -10% of its width and shrinks to 0.4 of
    // it. The shift must come before the scale in the list, or it would be scaled too, to -4%.
    // `Math.max` keeps a low value above the high one from mirroring the part.
    return {
      transform: [{ translateX: `${(middle - 0.5) * 100}%` }, { scaleX: Math.max(end - start, 0) }],
    };
  });
  return (
    <Animated.View style={[viewStyles.selected, style]} pointerEvents="none">
      {children}
    </Animated.View>
  );
}

type MovableThumbProps = ThumbOptions & {
  title: string;
  text: string | number;
  isHeld: boolean;
  onStep: (direction: 1 | -1) => void;
};

/**
 * The handler takes a name other than 'increment' as a step down, so a further action would need
 * its own case there.
 */
const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

function MovableThumb({ title, text, isHeld, onStep, ...options }: MovableThumbProps) {
  const { thumb, isSingle, isDisabled, rail, hold } = options;
  // `options` is a new object on each render, so its members are the dependencies. A changed text
  // or `isHeld` alone thus leaves the gesture as it is.
  const gesture = useMemo(
    () => buildThumbGesture({ thumb, isSingle, isDisabled, rail, hold }),
    [thumb, isSingle, isDisabled, rail, hold],
  );
  const place = rail[thumb];
  // Percentages refer to the layer's own width: at 0.25, a layer 300 wide moves by 75.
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
          accessibilityLabel={title}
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
      {isHeld && <Float place={place} text={text} />}
    </Animated.View>
  );
}

/** How far the notch stays away from the label's corners. */
const CORNER = 12;

/** The label leans inwards as its thumb nears an end of the rail, so that it stays on the screen. */
function Float({ place, text }: { place: SharedValue<number>; text: string | number }) {
  // A label 80 wide spans -12 to 68 at the rail's start, -40 to 40 in the middle and -68 to 12 at
  // the end.
  const style = useAnimatedStyle(() => ({
    transform: [
      { translateX: `${place.get() * -100}%` },
      { translateX: (place.get() * 2 - 1) * CORNER },
    ],
  }));
  // The notch stays outside the moving view, so it keeps pointing at the thumb while the label
  // shifts.
  return (
    <View style={viewStyles.float} pointerEvents="none">
      <Animated.View style={style}>
        <FloatingLabel text={text} />
      </Animated.View>
      <Notch style={viewStyles.notch} />
    </View>
  );
}
