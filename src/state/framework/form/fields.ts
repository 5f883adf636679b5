declare const known: unique symbol;

/** A field's name that the compiler has looked up in the form's values. Only a form's `field` gives one. */
export type FieldName = string & { readonly [known]: true };

/** The places below a key: of a list its items, of a record its own keys. */
type Below<Key extends string, Value> = Value extends readonly (infer Item)[]
  ? `${Key}[${number}]` | (Item extends object ? `${Key}[${number}].${FieldPath<Item>}` : never)
  : Value extends object
    ? `${Key}.${FieldPath<Value>}`
    : never;

/** Every place in a form's values: "email", "owner.name", "limits[0].rate". */
export type FieldPath<Fields> = {
  [Key in keyof Fields & string]: Key | Below<Key, NonNullable<Fields[Key]>>;
}[keyof Fields & string];

/** A form that sends more than its fields has them under `values`: `{ action: 'edit', values }`. */
export type FieldsOf<Submitted> = [Extract<Submitted, { values: object }>] extends [never]
  ? Submitted
  : Extract<Submitted, { values: object }>['values'];

/** Gives the function by which a screen names the fields of its form. */
export const fieldNames = <Fields>() => toFieldName as (path: FieldPath<Fields>) => FieldName;

/** One function for all forms, so that no screen is drawn anew for it. */
const toFieldName = (path: string) => path as FieldName;
