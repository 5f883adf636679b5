import { memo, useEffect, useMemo, useState } from 'react';
import { Animated, Easing, View } from 'react-native';

import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';

import { SlidesShowStyles } from './SlidesShowStyles';

export type SlideNavigationItemProps = {
  /** True for the bar of the visible slide. */
  current?: boolean;
  /** True for the bars of the visible slide and of all slides before it. */
  active?: boolean;
  /** How much of its time the visible slide has been shown, from 0 to 1. */
  progress?: number;
  /** Milliseconds in which the visible slide's bar moves on to `progress`. */
  duration?: number;
  inverse?: boolean;
};

/** The progress bar of one slide. Thanks to `memo`, only the visible slide's bar is drawn again while time passes. */
export const SlideNavigationItem = memo(function SlideNavigationItem({
  current,
  active,
  progress = 1,
  duration = 0,
  inverse,
}: SlideNavigationItemProps) {
  const styles = SlidesShowStyles.use();
  const [width, setWidth] = useState(0);
  const [filled] = useState(() => new Animated.Value(active && !current ? 1 : 0));
  // The bar fills by a shift, not by a growing width: phones can animate a shift without running the app's scripts.
  const translateX = useMemo(
    () => filled.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] }),
    [filled, width],
  );

  useEffect(() => {
    if (!current) {
      filled.setValue(active ? 1 : 0);
      return undefined;
    }
    const step = Animated.timing(filled, {
      toValue: progress,
      duration,
      easing: Easing.linear,
      useNativeDriver: HAS_NATIVE_DRIVER,
    });
    step.start();
    return () => step.stop();
  }, [filled, current, active, progress, duration]);

  return (
    <View
      style={[styles.bar, inverse && styles.bar__inverse]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Animated.View
        style={[
          styles.fill,
          inverse && styles.fill__inverse,
          { width, transform: [{ translateX }] },
        ]}
      />
    </View>
  );
});
