import { Text as NativeText, type TextProps } from 'react-native';

/** Texts follow the phone's font size up to here; beyond it, layouts would no longer hold them. */
export const MAX_FONT_SCALE = 1.5;

/**
 * For a text whose lines are hardly higher than its type. Phones cut off what reaches out of a text's box, such as the
 * tail of "у": this makes the box larger, and moves nothing.
 */
export const ROOM_FOR_TAILS = { marginVertical: -3, paddingVertical: 3 };

export function Text(props: TextProps) {
  return <NativeText maxFontSizeMultiplier={MAX_FONT_SCALE} {...props} />;
}
