import type { ViewStyle } from 'react-native';

// Android draws a shadow by its `elevation`, iOS and browsers by the other properties.

export const SHADOW_DEFAULT = {
  elevation: 1,
  shadowColor: '#111111',
  shadowOpacity: 0.08,
  shadowRadius: 40,
  shadowOffset: { width: 0, height: 10 },
} satisfies ViewStyle;

export const SHADOW_CARD_ITEM = {
  elevation: 2,
  shadowColor: '#111111',
  shadowOpacity: 0.045,
  shadowRadius: 10,
  shadowOffset: { width: 0, height: 0 },
} satisfies ViewStyle;

export const SHADOW_CARD_ITEM__DARK = {
  elevation: 2,
  shadowColor: '#FFFFFF',
  shadowOpacity: 0.045,
  shadowRadius: 1,
  shadowOffset: { width: 0, height: 0 },
} satisfies ViewStyle;

/** For both themes: a white shadow would make a button glow in the dark one. */
export const SHADOW_BUTTON = {
  elevation: 6,
  shadowColor: '#111111',
  shadowOpacity: 0.3,
  shadowRadius: 6,
  shadowOffset: { width: 0, height: 4 },
} satisfies ViewStyle;
