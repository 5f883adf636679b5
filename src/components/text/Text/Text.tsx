import { Text as NativeText, type TextProps } from 'react-native';

import { enlarge } from '#/platform/textScale';

/** Texts grow with the phone's font size setting up to this factor. Larger texts wouldn't fit into the layouts. */
export const MAX_FONT_SCALE = 1.5;

/**
 * For texts with a line height close to their font size. Phones would cut off the tail of a letter such as "у", which
 * reaches out of the text's box. The padding enlarges the box, and the negative margin keeps everything in its place.
 */
export const ROOM_FOR_TAILS = { marginVertical: -3, paddingVertical: 3 };

/**
 * Any text on the screen, which grows with the phone's setting. It has neither the app's font nor a colour of the theme:
 * those come by a style, or with `TextParagraph`.
 */
export function Text(props: TextProps) {
  return <NativeText {...enlarge({ maxFontSizeMultiplier: MAX_FONT_SCALE, ...props })} />;
}
