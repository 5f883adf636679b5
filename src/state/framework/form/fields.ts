declare const madeByField: unique symbol;

/** The name of a field that exists in its form. Only a form's `field` makes one, so misspelt names don't compile. */
export type FieldName = string & { readonly [madeByField]: true };

/** The paths that lead into a value: to the items of a list, or to the keys of a record. */
type Below<Key extends string, Value> = Value extends readonly (infer Item)[]
  ? `${Key}[${number}]` | (Item extends object ? `${Key}[${number}].${FieldPath<Item>}` : never)
  : Value extends object
    ? `${Key}.${FieldPath<Value>}`
    : never;

/** The path of a field in a form's values: "email", "owner.name", "limits[0].rate". */
export type FieldPath<Fields> = {
  [Key in keyof Fields & string]: Key | Below<Key, NonNullable<Fields[Key]>>;
}[keyof Fields & string];

/** The type of a form's fields. A form that sends more than those, by `submitExt`, has them under `values`. */
export type FieldsOf<Submitted> = [Extract<Submitted, { values: object }>] extends [never]
  ? Submitted
  : Extract<Submitted, { values: object }>['values'];

/** Returns the `field` function of a form, by which a screen names the form's fields. */
export const fieldNames = <Fields>() => toFieldName as (path: FieldPath<Fields>) => FieldName;

/** All forms share this function, because a new one would redraw the screen that gets it. */
const toFieldName = (path: string) => path as FieldName;
