/**
 * Returns a function that is made when it is first called. Memoised selectors take long to make, and the app has hundreds
 * of them that no start needs.
 */
export function whenAsked<State, Value>(make: () => (state: State) => Value) {
  let made: ((state: State) => Value) | undefined;
  return (state: State): Value => (made ??= make())(state);
}
