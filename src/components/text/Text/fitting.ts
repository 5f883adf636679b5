import { useWindowDimensions } from 'react-native';

import { MAX_FONT_SCALE } from './Text';

/** How much larger than designed the phone draws texts. */
export const useFontScale = () => Math.min(useWindowDimensions().fontScale, MAX_FONT_SCALE);

/** In parts of the font size. */
const WIDTHS = [
  [/\s/, 0.29],
  [/[.,]/, 0.32],
  [/[()-]/, 0.46],
  [/%/, 1],
] as const;
/** Of digits and letters, rather too wide. */
const USUAL_WIDTH = 0.66;

const getWidth = (character: string) =>
  WIDTHS.find(([characters]) => characters.test(character))?.[1] ?? USUAL_WIDTH;

export type Line = {
  /** In points. */
  width: number;
  /** Of the letters, unless the line is too short for them. */
  fontSize: number;
};

/**
 * The font size at which a text keeps to one line. Reckoned from the text, not measured: a figure comes in its size, and
 * doesn't change it a moment later.
 */
export function useFittingSize(text: string, { width, fontSize }: Line): number {
  const length = Array.from(text).reduce((sum, character) => sum + getWidth(character), 0);
  const fitting = width / (Math.max(length, 1) * useFontScale());
  return Math.min(fontSize, Math.floor(fitting * 2) / 2);
}
