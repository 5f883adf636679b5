import { useLayoutEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';

/**
 * Has screen readers say the value that a button beside it has changed, as soon as it is drawn. Whoever hears nothing
 * presses again. Returns the function that notes a press.
 */
export function useSpokenValue(shown: string) {
  const isPressed = useRef(false);
  useLayoutEffect(() => {
    if (isPressed.current) {
      // Cuts off the value of an earlier press, which no longer counts.
      AccessibilityInfo.announceForAccessibility(shown);
    }
    isPressed.current = false;
  });
  return () => {
    isPressed.current = true;
  };
}
