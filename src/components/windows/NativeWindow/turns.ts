import { afterRemoval } from '#/platform/NativeModal';

// iOS presents one native window at a time. One that is asked for or sent away while another comes or goes is lost, and
// may leave an empty sheet that takes every touch. So the windows take turns: the topmost is seen, the others wait.

export type Turn = {
  /** Of the whole app rather than of a screen: it stands above those of screens. */
  isOfRoot: boolean;
  setVisible: (isVisible: boolean) => void;
};

/** A missed event must not hold the windows up for ever. */
const LONGEST_MOVE = 1000;

/** The topmost comes last. */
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

/** Told when a window stands, and when nothing of it is left on the screen. */
export const hasCome = (turn: Turn) => endMove(turn, true);
export const hasGone = (turn: Turn) => endMove(turn, false);

/** Asks for the window to be seen, until the returned function is called. */
export function want(turn: Turn) {
  const above = turn.isOfRoot ? -1 : wanted.findIndex(({ isOfRoot }) => isOfRoot);
  wanted.splice(above < 0 ? wanted.length : above, 0, turn);
  settle();
  return () => {
    wanted.splice(wanted.indexOf(turn), 1);
    settle();
  };
}

/** The window is taken off the screen together with what it was drawn by. */
export function remove(turn: Turn) {
  if (present !== turn) {
    return;
  }
  clearTimeout(move?.timer);
  // Nobody else knows this one, so that no late event of the window ends the wait.
  const leaving = { ...turn };
  present = leaving;
  move = { isComing: false };
  afterRemoval(() => hasGone(leaving));
}
