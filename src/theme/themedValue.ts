import { log } from '#/log';

export type ThemeName = 'light' | 'dark';

/** A value that differs by theme: a colour, a gradient, a picture. */
export class ThemedStyleValue<Value> {
  constructor(private readonly members: Readonly<Record<ThemeName, Value>>) {}

  get(theme: ThemeName): Value {
    return this.members[theme];
  }
}

export const isThemedValue = (value: unknown): value is ThemedStyleValue<unknown> =>
  value instanceof ThemedStyleValue;

type Empty = null | undefined | false | 0 | '';

type ChoosableOne = ThemedStyleValue<unknown> | Readonly<Record<ThemeName, unknown>> | Empty;

/**
 * What `chooseThemedValue` accepts. Plain texts and numbers aren't accepted: where they may occur, check with
 * `isThemedValue` first.
 */
export type Choosable = ChoosableOne | readonly ChoosableOne[];

type ChosenOne<Value> =
  Value extends ThemedStyleValue<infer Member>
    ? Member
    : Value extends Readonly<Record<ThemeName, infer Member>>
      ? Member
      : Value;

export type Chosen<Value> = Value extends readonly unknown[]
  ? { -readonly [Index in keyof Value]: ChosenOne<Value[Index]> }
  : ChosenOne<Value>;

export function chooseThemedValue<const Value extends Choosable>(
  value: Value,
  theme: ThemeName,
): Chosen<Value> {
  return resolve(value, theme) as Chosen<Value>;
}

function resolve(value: unknown, theme: ThemeName): unknown {
  if (!value) {
    return value;
  }
  if (Array.isArray(value)) {
    return value.map((element) => resolve(element, theme));
  }
  if (isThemedValue(value)) {
    return value.get(theme);
  }
  if (typeof value === 'object') {
    return (value as Partial<Record<ThemeName, unknown>>)[theme];
  }
  // oxlint-disable-next-line typescript/no-base-to-string -- a function's text tells which one it is
  log.warning(`[chooseThemedValue] Can not transform values=${String(value)}`);
  return value;
}
