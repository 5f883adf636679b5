import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { windowStyleBuilder } from './windowStyles';

type SearchSectionProps = { title: string; shadow?: boolean; children?: ReactNode };

/** Results of one kind, below their title. */
export function SearchSection({ title, shadow, children }: SearchSectionProps) {
  const styles = windowStyleBuilder.use();
  return (
    <View style={[styles.section, shadow && styles.section__shadow]}>
      <Text style={styles.section_title} accessibilityRole="header">
        {title}
      </Text>
      {children}
    </View>
  );
}
