import { useRef, type ReactNode } from 'react';
import { useWindowDimensions, View, type GestureResponderEvent } from 'react-native';

import { gestureOf, isSwipeLong, type SlideGesture, type TouchPoint } from './gestures';
import { SlidesShowStyles } from './SlidesShowStyles';

type Props = {
  /** Called when a finger touches or leaves the slide. Touching a `Button` on the slide does not count. */
  onHold: (isDown: boolean) => void;
  onGesture: (gesture: SlideGesture) => void;
  children?: ReactNode;
};

/**
 * Where and when a finger touches the slide. The position is the one in the window, which is as wide as the slide. The
 * event also has a position relative to the touched element, but that may be any part of the slide.
 */
const pointOf = ({ nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent) => ({
  x: pageX,
  y: pageY,
  time: timestamp,
});

export function SlideTouchArea({ onHold, onGesture, children }: Props) {
  const { width } = useWindowDimensions();
  const start = useRef<TouchPoint>(undefined);

  const begin = (event: GestureResponderEvent) => {
    // A touch with two fingers is neither a tap nor a swipe.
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
      // React Native only asks this if the finger isn't on a button of the slide.
      onStartShouldSetResponder={() => true}
      // A swipe that begins on a button is taken away from the button.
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
