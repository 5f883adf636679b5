let turn = 0;
let isCounting = false;

/** Numbers the turns of the event loop: two calls give the same number when nothing could happen between them. */
export function currentTurn(): number {
  if (!isCounting) {
    isCounting = true;
    setTimeout(() => {
      turn += 1;
      isCounting = false;
    }, 0);
  }
  return turn;
}
