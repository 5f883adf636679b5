import { Text as NativeText, type TextProps } from 'react-native';

/** Texts follow the phone's font size up to here; beyond it, layouts would no longer hold them. */
export const MAX_FONT_SCALE = 1.5;

export function Text(props: TextProps) {
  return <NativeText maxFontSizeMultiplier={MAX_FONT_SCALE} {...props} />;
}
