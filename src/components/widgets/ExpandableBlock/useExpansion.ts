import { useEffect, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent } from 'react-native';

import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';

const MOVE = { duration: 120, easing: Easing.linear };

/** Content that is lower than this, in points, is still loading. An open block then keeps its height. */
export const MIN_CONTENT_HEIGHT = 20;

/** Animates a block that opens and closes: its chevron, and the height of the window that shows its content. */
export function useExpansion(isExpanded: boolean) {
  const [angle] = useState(() => new Animated.Value(0));
  const [height] = useState(() => new Animated.Value(0));
  const [measuredHeight, setMeasuredHeight] = useState<number>();

  useEffect(() => {
    const toValue = isExpanded ? 180 : 0;
    const move = Animated.timing(angle, { ...MOVE, toValue, useNativeDriver: HAS_NATIVE_DRIVER });
    move.start();
    return () => move.stop();
  }, [angle, isExpanded]);

  useEffect(() => {
    if (measuredHeight === undefined) {
      return undefined;
    }
    const toValue = isExpanded ? measuredHeight : 0;
    const move = Animated.timing(height, { ...MOVE, toValue, useNativeDriver: false });
    move.start();
    return () => move.stop();
  }, [height, isExpanded, measuredHeight]);

  function onContentLayout({ nativeEvent }: LayoutChangeEvent) {
    const latest = nativeEvent.layout.height;
    if (measuredHeight === undefined) {
      // Until its height is known, the content is drawn in full, so the animation starts from there.
      height.setValue(latest);
    }
    if (latest >= MIN_CONTENT_HEIGHT || (measuredHeight ?? 0) < MIN_CONTENT_HEIGHT) {
      setMeasuredHeight(latest);
    }
  }

  const rotate = angle.interpolate({ inputRange: [0, 180], outputRange: ['0deg', '180deg'] });
  return {
    windowStyle: measuredHeight === undefined ? undefined : { height },
    chevronStyle: { transform: [{ rotate }] },
    onContentLayout,
  };
}
