import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useLatestValue } from '#/utils/useLatestValue';

import { keepApart, type HoldOptions, type Positions, type ThumbName } from './hold';
import { MovableThumb } from './MovableThumb';
import { Rail, RailDisabled, RailSelected } from './parts';
import { stepAside } from './scale';
import { viewStyles } from './styles';
import { useThumbs, type RailValues } from './useThumbs';

type Props = HoldOptions & {
  isDisabled: boolean;
  /** Name of the slider for screen readers. */
  name?: string;
  textAt: (position: number) => string | number;
};

/** The rail with its thumbs, which move from step to step of a scale. */
export function RangeView({ name = '', textAt, ...options }: Props) {
  const { scale, isSingle, isDisabled, onMove } = options;
  const { held, hold, rail } = useThumbs(options);
  const positions: Positions = held ?? options;
  const { getLatest, report } = useLatestValue(positions);

  /** Moves a thumb as a screen reader asks. */
  function moveAside(thumb: ThumbName, direction: 1 | -1) {
    const now = getLatest();
    const position = stepAside(scale, now[thumb], direction);
    const next = { ...now, [thumb]: isSingle ? position : keepApart(thumb, position, now) };
    report(next);
    onMove(next, now);
  }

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
      onStep={(direction) => moveAside(thumb, direction)}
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
    const start = isSingle ? 0 : low.get();
    const end = isSingle ? low.get() : high.get();
    // The part is scaled about its middle, because changing its width would need a new layout for each frame.
    const middle = (start + end) / 2;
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
