import { useEffect, useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';

import { describeDialog } from '#/platform/dialogRole';
import { LAYER_MOVE } from '#/platform/NativeModal';

import type { DrawnLayer, LayerStage } from './layers';
import { useFirstRest } from './useFirstRest';

type Props = {
  layer: DrawnLayer;
  isHidden?: boolean;
  /** True if another layer lies over this one. Screen readers then leave it out. */
  isCovered?: boolean;
  stage: LayerStage;
};

/** Slides or fades a layer in over its window, and out again before it is removed. */
export function LayerView({ layer, isHidden = !layer.isVisible, isCovered, stage }: Props) {
  const { id, name, animation, isLeaving = false, content } = layer;
  const { height } = useWindowDimensions();
  const [presence] = useState(() => new Animated.Value(0));
  const isResting = useFirstRest();

  useLayoutEffect(() => stage.enter(id), [stage, id]);

  useEffect(() => {
    const move = Animated.timing(presence, { ...LAYER_MOVE, toValue: isLeaving ? 0 : 1 });
    move.start(({ finished }) => {
      if (finished && isLeaving) {
        stage.drop(id);
      }
    });
    return () => move.stop();
  }, [presence, isLeaving, stage, id]);

  const touches = isResting ? 'box-only' : 'auto';
  const slide = presence.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Animated.View
      style={[
        StyleSheet.absoluteFill,
        animation === 'slide' ? { transform: [{ translateY: slide }] } : { opacity: presence },
        isHidden && styles.hidden,
      ]}
      pointerEvents={isLeaving ? 'none' : touches}
      {...describeDialog(name)}
      accessibilityViewIsModal={!isLeaving && !isHidden}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    >
      {content}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
