import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, View, type LayoutChangeEvent } from 'react-native';

import { MIN_CONTENT_HEIGHT } from '#/components/widgets/ExpandableBlock/useExpansion';

import { styleBuilder } from './styles';

/**
 * How high the open area of a list is. A row that was scrolled out of reach and comes back begins with it: what is above
 * the finger mustn't grow while it scrolls.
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
  /** It was open before its row came into reach. */
  cameOpen: boolean;
  /** Reads as one with the card above. */
  isJoined: boolean;
  hasShadow?: boolean;
  /** Only while open; the area closes over nothing. */
  children: ReactNode;
};

/** What opens below a card. It grows and shrinks with its content for as long as it is open. */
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
        {/* Outside the flow, so that it has its own height whatever the window's. */}
        <View style={styles.area_content} onLayout={measure}>
          {children}
        </View>
      </Animated.View>
    </View>
  );
}
