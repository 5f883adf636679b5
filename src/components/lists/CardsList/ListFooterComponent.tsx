import { View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';

import { useCardsListContext } from './CardsListContext';
import { styleBuilder } from './styles';

/**
 * Keeps the last card clear of the floating buttons. The footer is equally high with and without its spinner: FlatList
 * takes a changed height for a new end, and would request the next page over and over while there is no connection.
 */
export function ListFooterComponent() {
  const styles = styleBuilder.use();
  const { isFetchingExtra } = useCardsListContext();
  return (
    <View style={styles.footer}>
      {isFetchingExtra !== undefined && (
        <View style={styles.spinner}>
          {isFetchingExtra && <ThemedActivityIndicator size="large" />}
        </View>
      )}
    </View>
  );
}
