let last = -Infinity;

/** Notes that a button was pressed while it was turning, and so sent nothing. */
export function noteHastyPress() {
  last = performance.now();
}

/** Milliseconds since the last of these presses. Unlike the phone's date, this clock can't be set. */
export const sinceHastyPress = () => performance.now() - last;
