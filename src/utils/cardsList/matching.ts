import { getFieldValue } from './getFieldValue';
import type { CardsListField, CardsListFilter, FilterValue } from './types';

type Matches<Row> = (record: Row) => boolean;

const textOf = (value: unknown) => String((value as FilterValue | null) ?? '').toLowerCase();

function matchSearch<Row>(search: string, fields: readonly CardsListField<Row>[]): Matches<Row> {
  const wanted = search.toLowerCase();
  return (record) => fields.some((field) => textOf(getFieldValue(field, record)).includes(wanted));
}

function matchFilter<Row>(
  field: CardsListField<Row>,
  { values, from, to }: CardsListFilter,
): Matches<Row> {
  if (values?.length) {
    const wanted = new Set<unknown>(values);
    return (record) => wanted.has(getFieldValue(field, record));
  }
  return (record) => {
    const value = getFieldValue(field, record) as FilterValue | null | undefined;
    return Boolean(value) && !(from != null && value! < from) && !(to != null && value! > to);
  };
}

/** The checks that a record must pass to be shown: one for the search, and one for each filter. */
export function buildMatchers<Row>(
  fields: readonly CardsListField<Row>[],
  search = '',
  filters: readonly CardsListFilter[] = [],
): Matches<Row>[] {
  const searchable = fields.filter((field) => field.searchable);
  const matchers = search && searchable.length > 0 ? [matchSearch(search, searchable)] : [];
  for (const filter of filters) {
    const field = fields.find(({ name }) => name === filter.field);
    if (field) {
      matchers.push(matchFilter(field, filter));
    }
  }
  return matchers;
}
