import { Pressable } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import type { CardsListField } from '#/utils/cardsList';
import { buildWordForm } from '#/utils/format';

import { entryOf, textOfValue, type Filter } from './filterEntries';
import { styleBuilder } from './styles';

type FilterFieldButtonProps = {
  field: CardsListField;
  filter: Filter;
  onClick: (field: CardsListField) => void;
};

function summarize(field: CardsListField, filter: Filter): string | undefined {
  const [first, ...others] = entryOf(filter, field)?.values ?? [];
  if (first === undefined) {
    return undefined;
  }
  const count = 1 + others.length;
  return count === 1
    ? textOfValue(field, first)
    : `${count} ${buildWordForm(count, ['значение', 'значения', 'значений'])}`;
}

/** A field in the filter window, with the values that it is filtered by. A press opens all its values. */
export function FilterFieldButton({ field, filter, onClick }: FilterFieldButtonProps) {
  const styles = styleBuilder.use();
  const summary = summarize(field, filter);
  return (
    <Pressable
      style={({ pressed }) => [styles.choice, pressed && styles.choice__pressed]}
      onPress={() => onClick(field)}
      accessibilityRole="button"
    >
      <Text style={styles.field}>{field.title}</Text>
      <Text style={[styles.summary, !summary && styles.summary__any]} numberOfLines={1}>
        {summary ?? 'Любой'}
      </Text>
    </Pressable>
  );
}
