import { useState } from 'react';
import { View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';

import { useCardsListContext } from './CardsListContext';
import { styleBuilder } from './styles';

/** Stands below the last card: tells what has become of the next page, and leaves room for the floating buttons. */
export function ListFooterComponent({ isEmpty }: { isEmpty: boolean }) {
  const styles = styleBuilder.use();
  const { isFetchingExtra, loading, refreshing, hasFailed, onRetry } = useCardsListContext();
  const [messageHeight, setMessageHeight] = useState(0);
  const isLoading = isFetchingExtra || (hasFailed && loading && !refreshing);
  if (isEmpty) {
    return <View style={styles.footer} />;
  }
  if (hasFailed && onRetry && !isLoading) {
    return (
      // Browsers tell the layout only of a new view, not of one that was the spinner's before.
      <View key="failure" style={styles.footer}>
        <View onLayout={({ nativeEvent }) => setMessageHeight(nativeEvent.layout.height)}>
          <LoadFailure onRetry={onRetry} />
        </View>
      </View>
    );
  }
  return (
    <View style={styles.footer}>
      {isFetchingExtra !== undefined && (
        // As high as the message was. Else "Повторить" would lie below the screen's edge when the next try fails, too.
        <View style={[styles.spinner, hasFailed && { minHeight: messageHeight }]}>
          {isLoading && <ThemedActivityIndicator size="large" />}
        </View>
      )}
    </View>
  );
}
