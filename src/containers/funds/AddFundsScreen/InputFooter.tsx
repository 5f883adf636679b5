import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

/** A row under a field: its name at the left, its value at the right. */
export function InputFooter({ label, children }: { label: string; children: ReactNode }) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.footer}>
      <Text style={styles.footer_label}>{label}</Text>
      {children}
    </View>
  );
}
