import type { ReactNode } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';

import { Text } from './Text';

/** Draws a plain text or number in the given style; anything else is already a drawing of its own. */
export const renderStringOrComponent = (
  content: ReactNode,
  style?: StyleProp<TextStyle>,
  properties?: TextProps,
): ReactNode =>
  typeof content === 'string' || typeof content === 'number' ? (
    <Text {...properties} style={style}>
      {content}
    </Text>
  ) : (
    content
  );
