/** Forgets the selectors that have been made since the last account reset. */
const forgetful = new Set<() => void>();

/**
 * Returns a function that is made when it is first called. Memoised selectors take long to make, and the app has hundreds
 * of them that no start needs.
 *
 * An account reset throws it away, because a memoised selector keeps its last result, such as the investor's contracts.
 */
export function whenAsked<State, Value>(make: () => (state: State) => Value) {
  let made: ((state: State) => Value) | undefined;
  const forget = () => {
    made = undefined;
  };
  return (state: State): Value => {
    if (!made) {
      made = make();
      forgetful.add(forget);
    }
    return made(state);
  };
}

export function forgetSelected() {
  forgetful.forEach((forget) => forget());
  forgetful.clear();
}
