import { ScrollView } from 'react-native';

import type { CardsListField } from '#/utils/cardsList';
import { useLatestValue } from '#/utils/useLatestValue';

import { FieldFilterBadge } from './FieldFilterBadge';
import { withoutField, type Filter } from './filterEntries';
import { styleBuilder } from './styles';

type FieldFilterBadgeListProps = {
  fields: readonly CardsListField[];
  filter: Filter;
  onChange: (filter: Filter) => void;
};

export function FieldFilterBadgeList({ fields, filter, onChange }: FieldFilterBadgeListProps) {
  const styles = styleBuilder.use();
  const { getLatest, report } = useLatestValue(filter, onChange);
  const badges = filter.flatMap((fieldFilter) => {
    const field = fields.find(({ name }) => name === fieldFilter.field);
    return field && fieldFilter.values?.length ? [{ field, fieldFilter }] : [];
  });
  return badges.length > 0 ? (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.badges}
      contentContainerStyle={styles.badges_row}
    >
      {badges.map(({ field, fieldFilter }) => (
        <FieldFilterBadge
          key={field.name}
          field={field}
          fieldFilter={fieldFilter}
          onFieldFilterReset={() => report(withoutField(getLatest(), field))}
        />
      ))}
    </ScrollView>
  ) : null;
}
