import { memo, useEffect, useMemo, useState } from 'react';
import { Animated, Easing, View } from 'react-native';

import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';

import { SlidesShowStyles } from './SlidesShowStyles';

export type SlideNavigationItemProps = {
  /** The slide of this bar is the one in sight. */
  current?: boolean;
  /** The slide of this bar is in sight, or has been. */
  active?: boolean;
  /** The share of its time that the slide in sight has been shown. */
  progress?: number;
  /** How long the bar of the slide in sight takes to get there, in milliseconds. */
  duration?: number;
  inverse?: boolean;
};

/** The bar of one slide. Only the one in sight is drawn again while time passes. */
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
  // Shifted into its track rather than stretched, which the phone does without the app.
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
