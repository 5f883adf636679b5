import { afterRemoval } from './NativeModal';

// iOS can open or close only one native window at a time. If another one is opened or closed meanwhile, that gets lost,
// and an empty window may stay and take every touch. So the windows take turns: the topmost is seen, the others wait.
// The phone's own sheets, such as the list of apps to share with, are native windows, too.

/** What the turns belong to, from the lowest: windows of screens, those of the whole app, and the phone's own sheets. */
const LEVELS = ['screen', 'app', 'phone'] as const;

export type Turn = {
  level: (typeof LEVELS)[number];
  setVisible: (isVisible: boolean) => void;
};

/** Milliseconds after which a window counts as opened or closed, so that a missed event can't block all windows. */
const LONGEST_MOVE = 1000;

/** The windows that want to be seen; the topmost comes last. */
const wanted: Turn[] = [];

let present: Turn | undefined;
let move: { isComing: boolean; timer?: ReturnType<typeof setTimeout> } | undefined;

function settle() {
  const top = wanted.at(-1);
  const turn = present ?? top;
  if (!turn || move || present === top) {
    return;
  }
  const isComing = !present;
  present = turn;
  move = { isComing, timer: setTimeout(() => endMove(turn, isComing), LONGEST_MOVE) };
  turn.setVisible(isComing);
}

function endMove(turn: Turn, isComing: boolean) {
  if (present !== turn || move?.isComing !== isComing) {
    return;
  }
  clearTimeout(move.timer);
  move = undefined;
  present = isComing ? turn : undefined;
  settle();
}

/** Must be called when a window has opened, and `hasGone` when nothing of it is left on the screen. */
export const hasCome = (turn: Turn) => endMove(turn, true);
export const hasGone = (turn: Turn) => endMove(turn, false);

const heightOf = ({ level }: Turn) => LEVELS.indexOf(level);

/** Asks for the window to be seen, until the returned function is called. */
export function want(turn: Turn) {
  const above = wanted.findIndex((other) => heightOf(other) > heightOf(turn));
  wanted.splice(above < 0 ? wanted.length : above, 0, turn);
  settle();
  return () => {
    wanted.splice(wanted.indexOf(turn), 1);
    settle();
  };
}

/** Must be called when the component that draws a window is unmounted, since the window may still be open. */
export function remove(turn: Turn) {
  if (present !== turn) {
    return;
  }
  clearTimeout(move?.timer);
  // Since nobody else knows this copy, a late event of the removed window can't end the wait too early.
  const leaving = { ...turn };
  present = leaving;
  move = { isComing: false };
  afterRemoval(() => hasGone(leaving));
}
