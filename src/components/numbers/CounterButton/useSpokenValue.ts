import { useLayoutEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';

/**
 * Has screen readers say a value after a press on the button beside it, as soon as the new one is drawn. Whoever hears
 * nothing would press again. Returns the function that notes a press.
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
