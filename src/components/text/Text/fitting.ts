import { useWindowDimensions } from 'react-native';

import { textScaleOf } from '#/platform/textScale';

import { MAX_FONT_SCALE } from './Text';

/** The factor by which the phone enlarges texts. */
export const useFontScale = () => Math.min(textScaleOf(useWindowDimensions()), MAX_FONT_SCALE);

/** The most lines that a text may take. There is no limit for large letters, which need more lines for the same text. */
export const useLineLimit = (lines: number) => (useFontScale() > 1 ? undefined : lines);

/** Widths of characters in the app's font, as fractions of the font size. */
const WIDTHS = [
  [/\s/, 0.29],
  [/[.,]/, 0.32],
  [/[()-]/, 0.46],
  [/[%ЖМШЩЮMW]/, 1],
  [/[жмшщыюф]/, 0.86],
  [/[абвгеёзийклнопрстухчьэя]/, 0.62],
  [/[ДЙИЛНОПСФЦЧЪЫЭCDGHNOQU]/, 0.78],
] as const;
/** The width of the other characters, rather too large, so that a text seldom turns out wider than calculated. */
const USUAL_WIDTH = 0.66;

const getWidth = (character: string) =>
  WIDTHS.find(([characters]) => characters.test(character))?.[1] ?? USUAL_WIDTH;

/** The width of a text on one line, for each point of its font size. */
const getLength = (text: string) =>
  Array.from(text).reduce((sum, character) => sum + getWidth(character), 0);

/** The width that a text needs on one line, in points. */
export const measureText = (text: string, fontSize: number, scale: number): number =>
  getLength(text) * fontSize * scale;

/** The word that decides whether a text fits, because it can't be split over two lines. */
export const longestWord = (text: string) =>
  text.split(/[ \n]/).reduce((one, other) => (other.length > one.length ? other : one), '');

export type Line = {
  /** The width that the text may take, in points. */
  width: number;
  /** The font size of a text that fits. A longer text gets a smaller one. */
  fontSize: number;
};

/**
 * The font size at which a text fits on one line. It is calculated rather than measured, since a measured text would
 * first appear in one size and then jump to another.
 */
export function fitOnLine(text: string, { width, fontSize }: Line, scale: number): number {
  const fitting = width / (Math.max(getLength(text), 1) * scale);
  return Math.min(fontSize, Math.floor(fitting * 2) / 2);
}

export const useFittingSize = (text: string, line: Line): number =>
  fitOnLine(text, line, useFontScale());

export const useTextWidth = (text: string, fontSize: number): number =>
  measureText(text, fontSize, useFontScale());
