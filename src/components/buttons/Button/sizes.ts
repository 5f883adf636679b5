import type { TextStyle, ViewStyle } from 'react-native';

import { ROOM_FOR_TAILS } from '#/components/text/Text/Text';
import {
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
  PADDING_DEFAULT,
  PADDING_LARGE,
} from '#/theme';

export type ButtonSize = 'default' | 'large' | 'small' | 'xsmall';

type SizeStyles = {
  container: ViewStyle & { height: number; borderRadius: number };
  text: TextStyle;
};

const SIZES: Record<ButtonSize, SizeStyles> = {
  default: {
    container: {
      height: 48,
      minHeight: 48,
      minWidth: 140,
      paddingHorizontal: PADDING_DEFAULT,
      borderRadius: 12,
    },
    text: { fontSize: FONT_SIZE_SMALL + 1, lineHeight: FONT_SIZE_SMALL * 1.3 },
  },
  large: {
    container: {
      height: 54,
      minHeight: 54,
      paddingHorizontal: PADDING_LARGE,
      paddingVertical: PADDING_DEFAULT,
      borderRadius: 12,
    },
    text: { fontSize: FONT_SIZE_NORMAL, lineHeight: FONT_SIZE_NORMAL * 1.2 },
  },
  small: {
    container: {
      height: 40,
      minHeight: 40,
      paddingHorizontal: PADDING_DEFAULT,
      paddingVertical: PADDING_DEFAULT,
      borderRadius: 12,
    },
    text: { ...ROOM_FOR_TAILS, fontSize: FONT_SIZE_XSMALL, lineHeight: FONT_SIZE_XSMALL },
  },
  xsmall: {
    container: {
      height: 32,
      minHeight: 32,
      paddingHorizontal: PADDING_DEFAULT,
      paddingVertical: 5,
      borderRadius: 5,
    },
    text: { fontSize: FONT_SIZE_XSMALL, lineHeight: FONT_SIZE_XSMALL * 1.2 },
  },
};

export function getButtonSizeStyles(size: ButtonSize = 'default', round = false): SizeStyles {
  const { container, text } = SIZES[size] ?? SIZES.default;
  return { container: applyRound(container, round), text };
}

export const applyRound = <Style extends { height: number }>(
  containerStyle: Style,
  round: boolean,
) =>
  round
    ? { ...containerStyle, borderRadius: Math.ceil(containerStyle.height / 2) }
    : containerStyle;

export const keepHeight = ({ height }: { height: number }) => ({ minHeight: height });
