/*
 * Draws one layer and derives its slide or fade from a single value, where 0 is gone and 1 is
 * fully there. Mounting runs the value up; `isLeaving` runs it back, and `onGone` then gets the
 * id. The content stays mounted until the owner drops the layer.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';

import { LAYER_MOVE } from '../../platform/NativeModal';

import type { DrawnLayer } from './layers';
import { useFirstRest } from './useFirstRest';

type Props = { layer: DrawnLayer; isHidden?: boolean; onGone: (id: string) => void };

/** Moves a layer over its window, and out again before it is dropped. */
export function LayerView({ layer, isHidden = !layer.isVisible, onGone }: Props) {
  const { id, animation, isLeaving = false, content } = layer;
  const { height } = useWindowDimensions();
  const [presence] = useState(() => new Animated.Value(0));
  const isResting = useFirstRest();
  const drop = useEffectEvent(() => onGone(id));

  useEffect(() => {
    const move = Animated.timing(presence, { ...LAYER_MOVE, toValue: isLeaving ? 0 : 1 });
    // An interrupted move reports `finished` as false, so a layer drawn anew while leaving is not
    // dropped.
    move.start(({ finished }) => {
      if (finished && isLeaving) {
        drop();
      }
    });
    return () => move.stop();
  }, [presence, isLeaving]);

  // With 'box-only' the layer takes the touches itself and its content gets none.
  const touches = isResting ? 'box-only' : 'auto';
  // In a window 800 high, a presence of 0.25 leaves the layer 600 down.
  const slide = presence.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Animated.View
      style={[
        StyleSheet.absoluteFill,
        animation === 'slide' ? { transform: [{ translateY: slide }] } : { opacity: presence },
        isHidden && styles.hidden,
      ]}
      pointerEvents={isLeaving ? 'none' : touches}
      accessibilityViewIsModal={!isLeaving && !isHidden}
    >
      {content}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
