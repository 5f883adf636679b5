import { StyleSheet, type ScaledSize, type TextProps } from 'react-native';

/** The page's address says how large the phone's owner wants texts: "?text=1.5". */
const SCALE = Number(new URLSearchParams(window.location.search).get('text')) || 1;

export const textScaleOf = (_screen: ScaledSize): number => SCALE;

type Enlarged = Pick<TextProps, 'style' | 'allowFontScaling' | 'maxFontSizeMultiplier'>;

/** react-native-web draws every text as designed, so the larger size becomes part of the style. */
export function enlarge<Props extends Enlarged>(props: Props): Props {
  const { style, allowFontScaling = true, maxFontSizeMultiplier } = props;
  const scale = allowFontScaling ? Math.min(SCALE, maxFontSizeMultiplier ?? SCALE) : 1;
  if (scale === 1) {
    return props;
  }
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  // A text without a size of its own takes that of the text around it, which is enlarged already.
  const larger = {
    ...(fontSize && { fontSize: fontSize * scale }),
    ...(lineHeight && { lineHeight: lineHeight * scale }),
  };
  return { ...props, style: [style, larger] };
}
