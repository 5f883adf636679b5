import { View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { Text } from '#/components/text/Text/Text';

import { useCardsListContext } from './CardsListContext';
import { styleBuilder } from './styles';

export function ListEmptyComponent() {
  const styles = styleBuilder.use();
  const { loading, refreshing, emptyText, hasFailed, onRetry } = useCardsListContext();
  if (loading) {
    // After a pull, the refresh sign turns. Until the rows are there, nobody knows that there are none.
    return refreshing ? null : (
      <View style={styles.spinner}>
        <ThemedActivityIndicator size="large" />
      </View>
    );
  }
  if (hasFailed && onRetry) {
    return <LoadFailure onRetry={onRetry} />;
  }
  return <Text style={styles.empty}>{emptyText || 'Нет данных'}</Text>;
}
