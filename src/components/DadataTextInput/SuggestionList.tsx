import type { ReactNode } from 'react';
import { Pressable, ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Text } from '../Text/Text';
import { ThemedActivityIndicator } from '../ThemedActivityIndicator/ThemedActivityIndicator';

import type { DadataSuggestion } from './fetchSuggestions';
import { styleBuilder } from './styles';
import type { Search } from './useSuggestions';

type Props = {
  search: Search;
  renderItem?: (suggestion: DadataSuggestion) => ReactNode;
  onChoose: (suggestion: DadataSuggestion) => void;
};

export function SuggestionList({ search, renderItem, onChoose }: Props) {
  const styles = styleBuilder.use();
  const { bottom } = useSafeAreaInsets();
  const { isLoading, failure, suggestions } = search;
  return (
    <View style={styles.results}>
      <ScrollView
        contentContainerStyle={[styles.list, { paddingBottom: bottom + 12 }]}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
      >
        {failure ? (
          <Text style={styles.failure} accessibilityLiveRegion="polite">
            {failure}
          </Text>
        ) : null}
        {suggestions.map((suggestion, index) => (
          <Pressable
            // eslint-disable-next-line react/no-array-index-key -- two companies may bear one name
            key={`${index} ${suggestion.value}`}
            style={({ pressed }) => [styles.card, pressed && styles.card__pressed]}
            onPress={() => onChoose(suggestion)}
            accessibilityRole="button"
          >
            {renderItem ? (
              renderItem(suggestion)
            ) : (
              <Text style={styles.text}>{suggestion.value}</Text>
            )}
          </Pressable>
        ))}
        {suggestions.length === 0 && !isLoading && !failure && (
          <View style={styles.nothing}>
            <Text style={styles.text}>Ничего не найдено</Text>
          </View>
        )}
      </ScrollView>
      {isLoading && (
        <View style={styles.loader} pointerEvents="none">
          <ThemedActivityIndicator size="large" />
        </View>
      )}
    </View>
  );
}
