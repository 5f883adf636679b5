import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { ReactNode } from 'react';

import { ErrorBoundary } from '#/components/pages/ErrorBoundary/ErrorBoundary';
import { FallbackScreen } from '#/containers/app/FallbackScreen/FallbackScreen';

type BoundaryProps = { navigation: NavigationProp<ParamListBase>; children: ReactNode };

/**
 * Shows the error screen in the place of a route's screen that can't be drawn. All others stay, and can be reached.
 * "Назад" leads to the screen below; where there is none, as on a tab, the screen is drawn anew.
 */
export function withBoundary({ navigation, children }: BoundaryProps) {
  function leave(retry: () => void) {
    retry();
    const { type, index } = navigation.getState();
    if (type === 'stack' && index > 0) {
      navigation.goBack();
    }
  }

  return (
    <ErrorBoundary
      renderFallback={(retry) => <FallbackScreen onBackClicked={() => leave(retry)} />}
    >
      {children}
    </ErrorBoundary>
  );
}
