const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/**
 * Compares records and lists by the values of their own keys. Objects of one class without own keys, such as two dates,
 * always count as equal.
 */
export function equals(a: unknown, b: unknown): boolean {
  if (a === b) {
    return true;
  }
  if (!isObject(a) || !isObject(b) || Object.getPrototypeOf(a) !== Object.getPrototypeOf(b)) {
    return false;
  }
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every(
      (key) => Object.hasOwn(b, key) && equals(a[key as keyof object], b[key as keyof object]),
    )
  );
}
