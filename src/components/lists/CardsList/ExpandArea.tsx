import { useContext, useEffect, useRef, useState, type ReactNode, type RefObject } from 'react';
import { Animated, Easing, View, type LayoutChangeEvent } from 'react-native';

import { MIN_CONTENT_HEIGHT } from '#/components/widgets/ExpandableBlock/useExpansion';

import { OpenRowContext } from './openRow';
import { styleBuilder } from './styles';

type ExpandAreaProps = {
  isOpen: boolean;
  /** True if the area was open already when its row was drawn; it then starts at its full height. */
  cameOpen: boolean;
  /** Gives the area the card's background, so that both look like one card. */
  isJoined: boolean;
  hasShadow?: boolean;
  /** The view of the whole row, which is scrolled into view when the area has opened. */
  row: RefObject<View | null>;
  /** The details. Left out as soon as the area starts to close. */
  children: ReactNode;
};

/** The area that opens below a card. While open it follows the height of its content. */
export function ExpandArea({
  isOpen,
  cameOpen,
  isJoined,
  hasShadow,
  row,
  children,
}: ExpandAreaProps) {
  const styles = styleBuilder.use();
  const openRow = useContext(OpenRowContext);
  const [contentHeight, setContentHeight] = useState(() =>
    cameOpen ? (openRow?.getHeight() ?? 0) : 0,
  );
  const [height] = useState(() => new Animated.Value(contentHeight));
  const hasOpened = useRef(cameOpen);

  useEffect(() => {
    const move = Animated.timing(height, {
      toValue: isOpen ? contentHeight : 0,
      duration: 150,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    move.start(({ finished }) => {
      if (finished && contentHeight > 0) {
        if (isOpen && !hasOpened.current && row.current) {
          openRow?.reveal(row.current);
        }
        hasOpened.current = isOpen;
      }
    });
    return () => move.stop();
  }, [contentHeight, height, isOpen, openRow, row]);

  function measure({ nativeEvent }: LayoutChangeEvent) {
    if (nativeEvent.layout.height >= MIN_CONTENT_HEIGHT) {
      setContentHeight(nativeEvent.layout.height);
      openRow?.noteHeight(nativeEvent.layout.height);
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
