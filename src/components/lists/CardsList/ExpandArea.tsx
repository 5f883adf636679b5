import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, View, type LayoutChangeEvent } from 'react-native';

import { MIN_CONTENT_HEIGHT } from '#/components/widgets/ExpandableBlock/useExpansion';

import { styleBuilder } from './styles';

/**
 * Remembers the height of a list's open area. When its row is scrolled far away and drawn again, the area starts at
 * that height: if it grew anew, the rows would jump under the investor's finger.
 */
export function createOpenHeight() {
  let last = 0;
  return { read: () => last, note: (height: number) => void (last = height) };
}

export const OpenHeightContext = createContext<ReturnType<typeof createOpenHeight> | undefined>(
  undefined,
);

type ExpandAreaProps = {
  isOpen: boolean;
  /** True if the area was open already when its row was drawn; it then starts at its full height. */
  cameOpen: boolean;
  /** Gives the area the card's background, so that both look like one card. */
  isJoined: boolean;
  hasShadow?: boolean;
  /** The details. Left out as soon as the area starts to close. */
  children: ReactNode;
};

/** The area that opens below a card. While open it follows the height of its content. */
export function ExpandArea({ isOpen, cameOpen, isJoined, hasShadow, children }: ExpandAreaProps) {
  const styles = styleBuilder.use();
  const openHeight = useContext(OpenHeightContext);
  const [contentHeight, setContentHeight] = useState(() =>
    cameOpen ? (openHeight?.read() ?? 0) : 0,
  );
  const [height] = useState(() => new Animated.Value(contentHeight));

  useEffect(() => {
    const move = Animated.timing(height, {
      toValue: isOpen ? contentHeight : 0,
      duration: 150,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    move.start();
    return () => move.stop();
  }, [contentHeight, height, isOpen]);

  function measure({ nativeEvent }: LayoutChangeEvent) {
    if (nativeEvent.layout.height >= MIN_CONTENT_HEIGHT) {
      setContentHeight(nativeEvent.layout.height);
      openHeight?.note(nativeEvent.layout.height);
    }
  }

  return (
    <View
      style={[
        styles.area,
        isOpen && isJoined && styles.area__joined,
        isOpen && hasShadow && styles.area__shadow,
      ]}
    >
      <Animated.View style={[styles.area_window, { height }]}>
        {/* Positioned absolutely, so that the content has its full height while the area is still opening. */}
        <View style={styles.area_content} onLayout={measure}>
          {children}
        </View>
      </Animated.View>
    </View>
  );
}
