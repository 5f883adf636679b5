import type { CardsListField } from './types';

/** What search, filters and sorting look at. */
export function getFieldValue<Row>({ name, selector }: CardsListField<Row>, record: Row): unknown {
  const value = (record as Record<string, unknown>)[name];
  return selector ? selector(value, record) : value;
}
