import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useFontScale } from '#/components/text/Text/fitting';

import { styleBuilder } from './styles';

/** A row of the table: one part that names it, and two columns. With large letters, the columns stand below the name. */
export function TableRow({ first, children }: { first: ReactNode; children: ReactNode }) {
  const styles = styleBuilder.use();
  const isTight = useFontScale() > 1.15;
  return (
    <View style={[styles.row, isTight && styles.row__tight]}>
      <View style={isTight ? styles.first__tight : styles.first}>{first}</View>
      <View style={[styles.columns, isTight && styles.columns__tight]}>{children}</View>
    </View>
  );
}
