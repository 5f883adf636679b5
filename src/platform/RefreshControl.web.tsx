import { useRef, useState } from 'react';
import { ActivityIndicator, View, type GestureResponderEvent } from 'react-native';

import type { RefreshControlProps } from './refreshControlTypes';

/** How far a finger must pull before the content is loaded again, in pixels. */
const ENOUGH = 80;

const SIZE = 40;

/** Browsers have no pull to refresh for a scroll view, so this component follows the finger itself. */
export function RefreshControl({
  enabled = true,
  refreshing,
  onRefresh,
  color,
  backgroundColor,
  children,
  style,
}: RefreshControlProps) {
  const frame = useRef<View>(null);
  const start = useRef<Touch>(undefined);
  // A quick finger is lifted before its last move is drawn, so `end` can't go by the state.
  const latest = useRef(0);
  const [pulled, setPulled] = useState(0);

  const follow = (down: number) => {
    latest.current = down;
    setPulled(down);
  };

  const begin = (event: GestureResponderEvent) => {
    const view = (frame.current as unknown as HTMLElement).firstElementChild;
    start.current = enabled && view?.scrollTop === 0 ? touchOf(event) : undefined;
  };
  const move = (event: GestureResponderEvent) => {
    if (!start.current) {
      return;
    }
    const { clientX, clientY } = touchOf(event);
    const down = clientY - start.current.clientY;
    if (down < Math.abs(clientX - start.current.clientX)) {
      start.current = undefined;
    }
    follow(start.current ? down : 0);
  };
  const drop = () => {
    start.current = undefined;
    follow(0);
  };
  const end = () => {
    const isEnough = latest.current > ENOUGH;
    drop();
    if (isEnough && !refreshing) {
      onRefresh?.();
    }
  };

  const place = refreshing ? ENOUGH : Math.min(pulled, ENOUGH);
  return (
    <View
      ref={frame}
      style={[style, { overflow: 'hidden' }]}
      onTouchStart={begin}
      onTouchMove={move}
      onTouchEnd={end}
      onTouchCancel={drop}
    >
      {children}
      {place > 0 && (
        <View
          style={{
            position: 'absolute',
            top: place - SIZE,
            alignSelf: 'center',
            padding: (SIZE - 20) / 2,
            borderRadius: SIZE / 2,
            backgroundColor,
            pointerEvents: 'none',
          }}
        >
          <ActivityIndicator
            color={color}
            animating={refreshing}
            hidesWhenStopped={false}
            accessibilityLabel="Обновление"
          />
        </View>
      )}
    </View>
  );
}

const touchOf = (event: GestureResponderEvent) =>
  (event.nativeEvent as unknown as TouchEvent).touches[0] as Touch;
