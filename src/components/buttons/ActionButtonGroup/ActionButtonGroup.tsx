import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

export type ActionButtonGroupProps = { title?: string; children?: ReactNode };

/** A frame around menu rows that belong together, with a title above it. */
export function ActionButtonGroup({ title, children }: ActionButtonGroupProps) {
  const styles = styleBuilder.use();
  return (
    <View>
      {Boolean(title) && (
        <Text style={styles.title} accessibilityRole="header">
          {title}
        </Text>
      )}
      <View style={styles.group}>{children}</View>
    </View>
  );
}
