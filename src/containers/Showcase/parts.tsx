/*
 * Small building blocks for the sections: a line of text and a pressable one, both coloured by the
 * system's scheme.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, useColorScheme } from 'react-native';

import { styles, themeStyles } from './styles';

/**
 * A scheme that isn't known counts as light.
 */
export const useThemeStyles = () => themeStyles[useColorScheme() === 'dark' ? 'dark' : 'light'];

export function Line({ children, testID }: { children: ReactNode; testID?: string }) {
  return (
    <Text style={[styles.text, useThemeStyles().text]} testID={testID}>
      {children}
    </Text>
  );
}

/**
 * Whatever the handler returns, such as a dispatched action, is dropped.
 */
export function Action({ title, onPress }: { title: string; onPress: () => unknown }) {
  return (
    <Pressable accessibilityRole="button" onPress={() => void onPress()}>
      <Text style={[styles.text, useThemeStyles().link]}>{title}</Text>
    </Pressable>
  );
}
