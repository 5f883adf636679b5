import { useFonts } from 'expo-font';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';

import { ThemeProvider } from './components/ThemeProvider/ThemeProvider';
import { LoginSlidesShowScreen } from './containers/LoginSlidesShowScreen/LoginSlidesShowScreen';
import { log } from './log';
import { KeyboardProvider } from './platform/keyboard';
import { isShowcaseOpen } from './platform/showcase';
import { persistor, store } from './state/store';
import { FONT_FACES, useThemeContext } from './theme';

type ShowcaseModule = typeof import('./containers/Showcase/Showcase');

void SplashScreen.preventAutoHideAsync();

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
        <KeyboardProvider>
          <ThemedStatusBar />
          <FirstScreen />
        </KeyboardProvider>
      </ThemeProvider>
    </Provider>
  );
}
