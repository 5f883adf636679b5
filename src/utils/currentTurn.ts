let turn = 0;
let isCounting = false;

/** The number of the event loop's turn. If two calls get the same one, no touch, timer or answer came in between. */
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
