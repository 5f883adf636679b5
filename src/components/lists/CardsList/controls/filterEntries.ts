import type { CardsListField, CardsListFilter, FilterValue } from '#/utils/cardsList';

export type Filter = readonly CardsListFilter[];

export const entryOf = (filter: Filter, { name }: CardsListField) =>
  filter.find(({ field }) => field === name);

export const withoutField = (filter: Filter, { name }: CardsListField): Filter =>
  filter.filter(({ field }) => field !== name);

/**
 * Adds a value to a field's filter, or takes it out again. All values of an unfiltered field are shown as ticked; the
 * first one that is pressed then becomes the only one.
 */
export function toggleValue(filter: Filter, field: CardsListField, value: FilterValue): Filter {
  const { values = [] } = entryOf(filter, field) ?? {};
  const others = values.filter((other) => other !== value);
  return [
    ...withoutField(filter, field),
    {
      field: field.name,
      values: others.length < values.length ? others : [...values, value],
    },
  ];
}

export const textOfValue = ({ renderFilterItem }: CardsListField, value: FilterValue) =>
  renderFilterItem ? renderFilterItem(value) : String(value);

export function textOfValues(field: CardsListField, values: readonly FilterValue[]): string {
  if (field.renderFilterItems) {
    return field.renderFilterItems(values);
  }
  return values.map((value) => textOfValue(field, value)).join(field.renderFilterItem ? ',' : ', ');
}
