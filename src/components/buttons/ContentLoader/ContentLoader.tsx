import { StyleSheet, View } from 'react-native';

import { ThemedActivityIndicator } from '../ThemedActivityIndicator/ThemedActivityIndicator';

export type ContentLoaderProps = { size?: 'small' | 'large' };

const styles = StyleSheet.create({ room: { padding: 20 } });

/** A spinner in the place of content that is still loading. */
export function ContentLoader({ size = 'large' }: ContentLoaderProps) {
  return (
    <View style={size === 'large' && styles.room}>
      <ThemedActivityIndicator size={size} />
    </View>
  );
}
