import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { Keyboard, Pressable, ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { Text } from '#/components/text/Text/Text';
import { useAnnouncement } from '#/utils/useAnnouncement';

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
  const list = useRef<ScrollView>(null);
  useAnnouncement(failure);

  useLayoutEffect(() => {
    // Scrolls back to the top, where the best match is, or an error. The previous list may have been scrolled down.
    if (failure || suggestions.length > 0) {
      list.current?.scrollTo({ y: 0, animated: false });
    }
  }, [suggestions, failure]);

  return (
    <View style={styles.results}>
      <ScrollView
        ref={list}
        contentContainerStyle={[styles.list, { paddingBottom: bottom + 12 }]}
        keyboardShouldPersistTaps="handled"
        // With `keyboardDismissMode`, browsers would also hide the keyboard when the list jumps back to its top.
        onScrollBeginDrag={() => Keyboard.dismiss()}
      >
        {failure ? (
          <Text style={styles.failure} role="alert">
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
