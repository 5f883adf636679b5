import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { useStore } from 'react-redux';

import { ErrorBoundary } from '#/components/pages/ErrorBoundary/ErrorBoundary';
import { FallbackScreen } from '#/containers/app/FallbackScreen/FallbackScreen';
import { forgetLoadedData } from '#/state/framework';

type BoundaryProps = { navigation: NavigationProp<ParamListBase>; children: ReactNode };

/**
 * Shows the error screen in the place of a screen that can't be drawn. All others stay, and can be reached. "Назад" leads
 * to the screen below; where there is none, as on a tab, the screen is drawn anew.
 */
function ScreenBoundary({ navigation, children }: BoundaryProps) {
  const { dispatch } = useStore();

  function leave(retry: () => void) {
    // The screen may have failed because of what was loaded. It would then fail again.
    dispatch(forgetLoadedData());
    const { type, index } = navigation.getState();
    if (type === 'stack' && index > 0) {
      navigation.goBack();
    } else {
      retry();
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

/** Puts a boundary around a route's screen. */
export const withBoundary = ({ navigation, children }: BoundaryProps) => (
  <ScreenBoundary navigation={navigation}>{children}</ScreenBoundary>
);
