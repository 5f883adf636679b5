import type { CardsListField } from './types';

/** A field's value in a record, as search, filters and sorting see it. */
export function getFieldValue<Row>({ name, selector }: CardsListField<Row>, record: Row): unknown {
  const value = (record as Record<string, unknown>)[name];
  return selector ? selector(value, record) : value;
}
