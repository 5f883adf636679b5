import { useEffect, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent } from 'react-native';

import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';

const MOVE = { duration: 120, easing: Easing.linear };

/** Lower content is still on its way, such as an answer of the server that isn't drawn yet. */
export const MIN_CONTENT_HEIGHT = 20;

/** Turns the chevron, and lets the window onto the content follow the content's height while it is open. */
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
      // The content has stood there in full until now.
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
