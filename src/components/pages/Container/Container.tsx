import type { ReactNode } from 'react';
import { View } from 'react-native';

import { styleBuilder } from './styles';

export type ContainerProps = { underlined?: boolean; children?: ReactNode };

/** Keeps its content clear of the edges. */
export function Container({ underlined, children }: ContainerProps) {
  const styles = styleBuilder.use();
  return (
    <View style={[styles.container, underlined && styles.container__underlined]}>{children}</View>
  );
}
