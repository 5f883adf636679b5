import { useRef, type ReactNode } from 'react';
import { useWindowDimensions, View, type GestureResponderEvent } from 'react-native';

import { gestureOf, isSwipeLong, type SlideGesture, type TouchPoint } from './gestures';
import { SlidesShowStyles } from './SlidesShowStyles';

type Props = {
  /** Called for every finger that comes or goes, also on a button of the slide. */
  onHold: (isDown: boolean) => void;
  onGesture: (gesture: SlideGesture) => void;
  children?: ReactNode;
};

/** The show is as wide as the window, so places in the window are places on the slide; others belong to what lies under the finger. */
const pointOf = ({ nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent) => ({
  x: pageX,
  y: pageY,
  time: timestamp,
});

export function SlideTouchArea({ onHold, onGesture, children }: Props) {
  const { width } = useWindowDimensions();
  const start = useRef<TouchPoint>(undefined);

  const begin = (event: GestureResponderEvent) => {
    // Two fingers neither tap nor swipe.
    start.current = event.nativeEvent.touches.length > 1 ? undefined : pointOf(event);
  };

  return (
    <View
      style={SlidesShowStyles.use().slide}
      onTouchStart={() => onHold(true)}
      onTouchEnd={() => onHold(false)}
      onTouchCancel={() => onHold(false)}
      onStartShouldSetResponderCapture={(event) => {
        begin(event);
        return false;
      }}
      // Asked only when the finger isn't on a button of the slide…
      onStartShouldSetResponder={() => true}
      // …from which a swipe takes it away.
      onMoveShouldSetResponderCapture={(event) =>
        start.current !== undefined && isSwipeLong(start.current, pointOf(event))
      }
      onResponderStart={begin}
      onResponderRelease={(event) => {
        const gesture = start.current && gestureOf(start.current, pointOf(event), width);
        if (gesture) {
          onGesture(gesture);
        }
      }}
    >
      {children}
    </View>
  );
}
