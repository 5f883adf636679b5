/*
 * Gives the sections two small building blocks in the shared styles: a line of text and a
 * link-like action.
 */
import type { ReactNode } from 'react';
import { Pressable } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

export function Line({ children, testID }: { children: ReactNode; testID?: string }) {
  return (
    <Text style={styleBuilder.use().text} testID={testID}>
      {children}
    </Text>
  );
}

/**
 * `onPress` may return anything, such as a promise; `void` drops the result, so nothing here waits
 * for it.
 */
export function Action({ title, onPress }: { title: string; onPress: () => unknown }) {
  return (
    <Pressable accessibilityRole="button" onPress={() => void onPress()}>
      <Text style={styleBuilder.use().link}>{title}</Text>
    </Pressable>
  );
}
