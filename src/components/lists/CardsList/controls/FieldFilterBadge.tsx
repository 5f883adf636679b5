import { Pressable, View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import type { CardsListField, CardsListFilter } from '#/utils/cardsList';

import { textOfValues } from './filterEntries';
import { styleBuilder } from './styles';

type FieldFilterBadgeProps = {
  field: CardsListField;
  fieldFilter: CardsListFilter;
  onFieldFilterReset: (field: CardsListField) => void;
};

/** Shows the values that a field is filtered by. A press removes this filter. */
export function FieldFilterBadge({
  field,
  fieldFilter,
  onFieldFilterReset,
}: FieldFilterBadgeProps) {
  const styles = styleBuilder.use();
  const text = textOfValues(field, fieldFilter.values ?? []);
  return (
    <Pressable
      style={({ pressed }) => [styles.badge, pressed && styles.badge__pressed]}
      onPress={() => onFieldFilterReset(field)}
      hitSlop={8}
      accessibilityRole="button"
      accessibilityLabel={`Убрать фильтр ${field.title}: ${text}`}
    >
      <View style={styles.badge_circle}>
        <Text style={styles.badge_cross} allowFontScaling={false}>
          x
        </Text>
      </View>
      <Text style={styles.badge_title}>{field.title}:</Text>
      <Text style={styles.badge_values}>{text}</Text>
    </Pressable>
  );
}
