import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { Dimensions, StatusBar } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { Wrapper } from './AppRoot';
import { ErrorBoundary } from './components/pages/ErrorBoundary/ErrorBoundary';
import { ThemeProvider } from './components/pages/ThemeProvider/ThemeProvider';
import { FallbackScreen } from './containers/app/FallbackScreen/FallbackScreen';
import { GestureRoot } from './platform/GestureRoot';
import { persistor, store } from './state/store';
import { useThemeContext } from './theme';

void SplashScreen.preventAutoHideAsync();

/**
 * The screen's size and safe area until they have been measured. Browsers don't know them beforehand, and without any
 * nothing would be drawn.
 */
const FIRST_METRICS = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** Keeps the status bar readable in the app's theme, which may differ from the phone's. A screen may change it. */
function ThemedStatusBar() {
  const isDark = useThemeContext().theme === 'dark';
  return <StatusBar animated translucent barStyle={isDark ? 'light-content' : 'dark-content'} />;
}

/** True once the saved records are back in the store. Before that, a signed-in investor would look signed out. */
function useRestored() {
  const [isRestored, setRestored] = useState(false);
  useEffect(() => {
    void persistor.restored.then(() => setRestored(true));
  }, []);
  return isRestored;
}

export function App() {
  if (!useRestored()) {
    return null;
  }
  return (
    <Provider store={store}>
      <ThemeProvider>
        <SafeAreaProvider initialMetrics={FIRST_METRICS}>
          <GestureRoot>
            <ThemedStatusBar />
            <ErrorBoundary renderFallback={(retry) => <FallbackScreen onBackClicked={retry} />}>
              <Wrapper />
            </ErrorBoundary>
          </GestureRoot>
        </SafeAreaProvider>
      </ThemeProvider>
    </Provider>
  );
}
