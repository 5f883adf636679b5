import { AccessibilityInfo } from 'react-native';

/** Has the phone's screen reader say a text after what it is saying now, instead of interrupting that. */
export const announce = (text: string) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
