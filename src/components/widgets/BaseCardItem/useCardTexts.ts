import { createContext, useContext, type ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';

import { fitOnLine, longestWord, measureText, useFontScale } from '#/components/text/Text/fitting';
import { FONT_SIZE_SMALL, FONT_SIZE_XSMALL } from '#/theme';

/** Says how a card stands in a list. Cards elsewhere can't be opened, and have no checkbox beside them. */
export const CardPlaceContext = createContext({ isOpen: false, hasCheckbox: false });

/**
 * Points that title and subtitle need beside the logo. If the amounts leave them less, these move below. Large letters
 * need more than their scale says, since each line then holds few words.
 */
const TEXTS_WIDTH = 85;
const LARGE_TEXTS_WIDTH = 105;

/** Points that margins take away from the width of the screen, also for a card inside another one. */
const AROUND_TEXTS = 87;
/** Points for the checkbox before a card. */
const CHECKBOX = 34;

/** The most that amounts take of a card's width. They take no more than they need, and leave the rest to the title. */
const AMOUNTS_WIDTH = 100;

/** The room for amounts grows with the letters. Otherwise, long amounts would stay as small as before. */
export const useAmountsWidth = () => AMOUNTS_WIDTH * useFontScale();

const longestWordOf = (content: ReactNode) =>
  typeof content === 'string' ? longestWord(content) : '';

type Texts = {
  title: ReactNode;
  subtitle: ReactNode;
  /** The width of the logo before the texts. */
  logoWidth: number;
};

/**
 * Says how much room a card's texts need, and how many lines they may take. In a list, a long name is cut off. In an open
 * card or with large letters, all of it is shown, with no word broken in the middle: two loans of a company often differ
 * in the last character only.
 */
export function useCardTexts({ title, subtitle, logoWidth }: Texts) {
  const { isOpen, hasCheckbox } = useContext(CardPlaceContext);
  const { width: windowWidth } = useWindowDimensions();
  const scale = useFontScale();
  if (!isOpen && scale <= 1) {
    return { minWidth: TEXTS_WIDTH, fontSize: FONT_SIZE_SMALL, titleLines: 1, subtitleLines: 3 };
  }
  const width = windowWidth - AROUND_TEXTS - logoWidth - (hasCheckbox ? CHECKBOX : 0);
  const word = longestWordOf(title);
  const fontSize = fitOnLine(word, { width, fontSize: FONT_SIZE_SMALL }, scale);
  const minWidth = Math.max(
    scale > 1 ? LARGE_TEXTS_WIDTH * scale : TEXTS_WIDTH,
    measureText(word, fontSize, scale),
    measureText(longestWordOf(subtitle), FONT_SIZE_XSMALL, scale),
  );
  return { minWidth: Math.min(minWidth, width), fontSize };
}
