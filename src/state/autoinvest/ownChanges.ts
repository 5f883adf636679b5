import { equals } from '#/utils/equals';

type Parts = Readonly<Record<string, unknown>>;

/** True for a record, and for a list of records such as the limits for all ratings, but not for the ends of a range. */
const hasParts = (value: unknown): value is Parts =>
  Array.isArray(value) ? value.every(hasParts) : typeof value === 'object' && value !== null;

const partOf = (value: unknown, key: string) => (hasParts(value) ? value[key] : undefined);

/**
 * Puts what the investor has set into the saved values. That is what differs from each of `before`. `typed` is compared in
 * the form `now`, in which texts are numbers. Each limit for a rating counts by itself: another one may have been changed on
 * the platform's website.
 */
export function keepOwnChanges(
  saved: unknown,
  typed: unknown,
  { now, before }: { now: unknown; before: readonly unknown[] },
): unknown {
  if (before.some((other) => equals(now, other))) {
    return saved;
  }
  if (!hasParts(typed) || !hasParts(saved)) {
    return typed;
  }
  const parts = Object.entries(typed).map(([key, part]) => {
    const compared = { now: partOf(now, key), before: before.map((other) => partOf(other, key)) };
    return [key, keepOwnChanges(saved[key], part, compared)] as const;
  });
  return Array.isArray(typed)
    ? parts.map(([, part]) => part)
    : { ...saved, ...Object.fromEntries(parts) };
}
