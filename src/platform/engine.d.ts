/*
 * What the phones' script engine has beyond the types that `tsconfig.phones.json` chooses.
 */

/** Encodes a text of single bytes in Base64. */
declare function btoa(bytes: string): string;

interface Array<T> {
  findLast<Found extends T>(
    matches: (value: T, index: number) => value is Found,
  ): Found | undefined;
  findLast(matches: (value: T, index: number) => unknown): T | undefined;
}

interface ReadonlyArray<T> {
  findLast<Found extends T>(
    matches: (value: T, index: number) => value is Found,
  ): Found | undefined;
  findLast(matches: (value: T, index: number) => unknown): T | undefined;
}

interface Performance {
  /** Milliseconds since a moment before the app's start. */
  now(): number;
}
declare var performance: Performance;
