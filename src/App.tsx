import { useFonts } from 'expo-font';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { Dimensions, StatusBar } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { ModalManager } from './components/ModalManager/ModalManager';
import { ThemeProvider } from './components/ThemeProvider/ThemeProvider';
import { ConnectedToastsContainer } from './components/ToastList/ToastList';
import { LoginSlidesShowScreen } from './containers/LoginSlidesShowScreen/LoginSlidesShowScreen';
import { log } from './log';
import { KeyboardProvider } from './platform/keyboard';
import { isShowcaseOpen } from './platform/showcase';
import { persistor, store } from './state/store';
import { FONT_FACES, useThemeContext } from './theme';

type ShowcaseModule = typeof import('./containers/Showcase/Showcase');

void SplashScreen.preventAutoHideAsync();

/** Without a place to begin with, which browsers don't know, nothing would be drawn before the first measurement. */
const FIRST_METRICS = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

function FirstScreen() {
  if (isShowcaseOpen()) {
    // Required here, so that nobody else pays for its evaluation.
    const { Showcase } = require('./containers/Showcase/Showcase') as ShowcaseModule;
    return <Showcase />;
  }
  return <LoginSlidesShowScreen />;
}

/** Readable over the theme in force, which needn't be the phone's; a screen may draw another one over it. */
function ThemedStatusBar() {
  const isDark = useThemeContext().theme === 'dark';
  return <StatusBar animated translucent barStyle={isDark ? 'light-content' : 'dark-content'} />;
}

/** Whether the persisted records are back: nothing may be drawn, and nothing begun, from what they hold before. */
function useRestored() {
  const [isRestored, setRestored] = useState(false);
  useEffect(() => {
    void persistor.restored.then(() => setRestored(true));
  }, []);
  return isRestored;
}

export function App() {
  const isRestored = useRestored();
  const [areFontsLoaded, fontsError] = useFonts(FONT_FACES);
  useEffect(() => {
    if (fontsError) {
      log.error("[App::root] the fonts can't be loaded: the phone's own serve", fontsError);
    }
  }, [fontsError]);

  const isReady = isRestored && (areFontsLoaded || fontsError !== null);
  useEffect(() => {
    if (isReady) {
      SplashScreen.hide();
    }
  }, [isReady]);

  if (!isReady) {
    return null;
  }
  return (
    <Provider store={store}>
      <ThemeProvider>
        <SafeAreaProvider initialMetrics={FIRST_METRICS}>
          <KeyboardProvider>
            <ThemedStatusBar />
            <ModalManager>
              <FirstScreen />
            </ModalManager>
            <ConnectedToastsContainer />
          </KeyboardProvider>
        </SafeAreaProvider>
      </ThemeProvider>
    </Provider>
  );
}
