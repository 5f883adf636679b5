/**
 * Describes an answer by an example, with only the parts that the app couldn't do without. A member whose name ends in
 * "?" may be missing or null. One with a "!" is a record that must tell something, though each of its own members may be
 * missing: without it, a screen would show dashes for everything, as if the investor had nothing.
 */
export type Shape =
  | string
  | number
  | boolean
  | readonly [Shape]
  | { readonly [name: string]: Shape };

type IsOptional<Value> = undefined extends Value ? true : null extends Value ? true : false;

/** The examples that fit a type of answers. A misspelt member, or an optional one without its "?", doesn't compile. */
export type ShapeOf<Value> = Value extends string | number | boolean
  ? string | number | boolean
  : Value extends readonly (infer Item)[]
    ? readonly [ShapeOf<NonNullable<Item>>]
    : {
        readonly [
          Name in keyof Value & string as
            | `${Name}?`
            | `${Name}!`
            | (IsOptional<Value[Name]> extends true ? never : Name)
        ]?: ShapeOf<NonNullable<Value[Name]>>;
      };

/** An answer that lacks something. `part` names that, such as "data.configurations". */
export class ShapeError extends Error {
  constructor(readonly part: string) {
    super(`The answer has an unexpected shape at "${part}"`);
  }
}

const isAbsent = (value: unknown) => value === undefined || value === null;

const hasContent = (value: unknown) => !Object.values(Object(value) as object).every(isAbsent);

/**
 * Returns the value without the null items of its lists and without optional members that are null; the value itself if
 * there are none. Throws a `ShapeError` if it lacks something.
 */
export function readShape(value: unknown, shape: Shape, path = ''): unknown {
  if (typeof shape !== 'object') {
    ensure(typeof value === typeof shape, path);
    return value;
  }
  if (isList(shape)) {
    ensure(Array.isArray(value), path);
    return readList(value as unknown[], shape[0], path);
  }
  ensure(typeof value === 'object' && value !== null && !Array.isArray(value), path);
  return readRecord(value as Record<string, unknown>, shape, path);
}

const isList = (shape: object): shape is readonly [Shape] => Array.isArray(shape);

function ensure(isSo: boolean, path: string) {
  if (!isSo) {
    throw new ShapeError(path);
  }
}

function readList(items: readonly unknown[], shape: Shape, path: string): readonly unknown[] {
  const read = items
    .filter((item) => !isAbsent(item))
    .map((item) => readShape(item, shape, `${path}[]`));
  const isSame = read.length === items.length && read.every((item, index) => item === items[index]);
  return isSame ? items : read;
}

function readRecord(
  record: Readonly<Record<string, unknown>>,
  shape: { readonly [name: string]: Shape },
  path: string,
): Readonly<Record<string, unknown>> {
  let result = record;
  for (const [key, member] of Object.entries(shape)) {
    const name = key.replace(/[?!]$/, '');
    const value = record[name];
    ensure(!key.endsWith('!') || hasContent(value), name);
    if (!key.endsWith('?') || !isAbsent(value)) {
      const read = readShape(value, member, path ? `${path}.${name}` : name);
      result = read === value ? result : { ...result, [name]: read };
    } else if (value === null) {
      const { [name]: _null, ...others } = result;
      result = others;
    }
  }
  return result;
}
