import type { ReactNode } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';

import { Text } from './Text';

/** Draws a plain text or number in the given style, and returns any other content as it is. */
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
