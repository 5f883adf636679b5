import { StyleSheet, View } from 'react-native';

import { ThemedActivityIndicator } from '../ThemedActivityIndicator/ThemedActivityIndicator';

export type ContentLoaderProps = { size?: 'small' | 'large' };

const styles = StyleSheet.create({ room: { padding: 20 } });

/** Stands where a screen's content will be. */
export function ContentLoader({ size = 'large' }: ContentLoaderProps) {
  return (
    <View style={size === 'large' && styles.room}>
      <ThemedActivityIndicator size={size} />
    </View>
  );
}
