const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Compares dates by their time, and other records and lists by the values of their own keys. NaN equals itself. */
export function equals(a: unknown, b: unknown): boolean {
  if (a === b || Object.is(a, b)) {
    return true;
  }
  if (!isObject(a) || !isObject(b) || Object.getPrototypeOf(a) !== Object.getPrototypeOf(b)) {
    return false;
  }
  if (a instanceof Date) {
    return Object.is(a.valueOf(), b.valueOf());
  }
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every(
      (key) => Object.hasOwn(b, key) && equals(a[key as keyof object], b[key as keyof object]),
    )
  );
}
