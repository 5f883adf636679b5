import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ErrorBoundary } from '#/components/pages/ErrorBoundary/ErrorBoundary';
import { FallbackScreen } from '#/containers/app/FallbackScreen/FallbackScreen';

/**
 * Shows the error screen over the app if a window that may open over any screen can't be drawn, or the PIN pad. The
 * screens stay below it as they were.
 */
export const WindowBoundary = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary
    renderFallback={(retry) => (
      <View style={StyleSheet.absoluteFill}>
        <FallbackScreen onBackClicked={retry} />
      </View>
    )}
  >
    {children}
  </ErrorBoundary>
);
