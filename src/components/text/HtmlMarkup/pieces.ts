import type { ReactElement } from 'react';

/**
 * A drawn part of the HTML. A 'block' stands alone; all other kinds can be joined with their neighbours. A 'blank' is a
 * text of white space only, and a 'break' is a `<br>`.
 */
export type Piece = { kind: 'text' | 'blank' | 'break' | 'block'; drawn: ReactElement };

export const block = (drawn: ReactElement): Piece => ({ kind: 'block', drawn });

const isBlock = (piece?: Piece) => piece?.kind === 'block';

/** Joins the texts between two blocks into one piece. White space alone only formats the HTML and is dropped. */
export function joinTexts(pieces: Piece[], join: (texts: Piece[]) => Piece): Piece[] {
  const groups: Piece[][] = [];
  for (const piece of pieces) {
    const last = groups.at(-1);
    if (last && !isBlock(last[0]) && !isBlock(piece)) {
      last.push(piece);
    } else {
      groups.push([piece]);
    }
  }
  return groups
    .filter((group) => group.some(({ kind }) => kind !== 'blank'))
    .flatMap((group) => (isBlock(group[0]) ? group : join(group)));
}
