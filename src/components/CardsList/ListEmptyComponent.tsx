import { View } from 'react-native';

import { Text } from '../Text/Text';
import { ThemedActivityIndicator } from '../ThemedActivityIndicator/ThemedActivityIndicator';

import { useCardsListContext } from './CardsListContext';
import { styleBuilder } from './styles';

export function ListEmptyComponent() {
  const styles = styleBuilder.use();
  const { loading, refreshing, emptyText } = useCardsListContext();
  if (loading && !refreshing) {
    return (
      <View style={styles.spinner}>
        <ThemedActivityIndicator size="large" />
      </View>
    );
  }
  return <Text style={styles.empty}>{emptyText || 'Нет данных'}</Text>;
}
