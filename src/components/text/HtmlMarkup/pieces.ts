import type { ReactElement } from 'react';

/** What an element has drawn: a text that can run on within others, or a block that stands alone. */
export type Piece = { kind: 'text' | 'blank' | 'break' | 'block'; drawn: ReactElement };

export const block = (drawn: ReactElement): Piece => ({ kind: 'block', drawn });

const isBlock = (piece?: Piece) => piece?.kind === 'block';

/** Joins the texts that no block stands between; blanks alone come from the layout of the source and draw nothing. */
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
