import type { ScaledSize, TextProps } from 'react-native';

/** How much larger than designed the phone's owner wants texts. */
export const textScaleOf = ({ fontScale }: ScaledSize): number => fontScale;

/** Gives a text or field the owner's size. Phones do so by themselves. */
export const enlarge = <Props extends Pick<TextProps, 'style'>>(props: Props): Props => props;
