import { View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';

import { useCardsListContext } from './CardsListContext';
import { styleBuilder } from './styles';

/** Stands below the last card: tells what has become of the next page, and leaves room for the floating buttons. */
export function ListFooterComponent({ isEmpty }: { isEmpty: boolean }) {
  const styles = styleBuilder.use();
  const { isFetchingExtra, loading, refreshing, hasFailed, onRetry } = useCardsListContext();
  const isLoading = isFetchingExtra || (hasFailed && loading && !refreshing);
  if (isEmpty) {
    return <View style={styles.footer} />;
  }
  if (hasFailed && onRetry && !isLoading) {
    return (
      <View style={styles.footer}>
        <LoadFailure onRetry={onRetry} />
      </View>
    );
  }
  return (
    <View style={styles.footer}>
      {isFetchingExtra !== undefined && (
        <View style={styles.spinner}>{isLoading && <ThemedActivityIndicator size="large" />}</View>
      )}
    </View>
  );
}
