import { useFonts } from 'expo-font';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';
import { View } from 'react-native';

import {
  ConnectedToastsContainer,
  ToastAnnouncements,
} from './components/blocks/ToastList/ToastList';
import { ModalManager } from './components/windows/ModalManager/ModalManager';
import { AboveWindows } from './components/windows/NativeWindow/AboveWindows';
import { SmartPersonalLoaderScreen } from './containers/app/SmartPersonalLoaderScreen/SmartPersonalLoaderScreen';
import { YandexMetrikaAdapter } from './containers/app/YandexMetrikaAdapter/YandexMetrikaAdapter';
import { PinGate } from './containers/signIn/PinCode/PinGate';
import { log } from './log';
import { GlobalWindows } from './navigation/GlobalWindows';
import { Navigator } from './navigation/Navigator';
import { WindowBoundary } from './navigation/WindowBoundary';
import { KeyboardProvider } from './platform/keyboard';
import { noteTouch } from './platform/systemSheet';
import { appStateHandler, initAppSagaHandler, releaseAppSagaHandler } from './state/app';
import { getAccessToken } from './state/auth';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from './state/framework';
import { isPinAsked } from './state/pin-code';
import { common, FONT_FACES } from './theme';
import { useTimeout } from './utils/useTimeout';

/** Milliseconds after which the launch picture gives way to the loader, even if the app isn't ready. */
const SPLASH_TIME = 1000;

const options = {
  selectors: {
    state: appStateHandler.selector,
    accessToken: getAccessToken,
    isLocked: isPinAsked,
  },
  dispatch: { initApp: initAppSagaHandler.action, releaseApp: releaseAppSagaHandler.action },
} satisfies ConnectOptions;

/** True once the app's fonts are loaded, or can't be loaded: the phone's own font then takes their place. */
function useAppFonts() {
  const [areLoaded, error] = useFonts(FONT_FACES);
  useEffect(() => {
    if (error) {
      log.error("[App::root] the fonts can't be loaded: the phone's own serve", error);
    }
  }, [error]);
  return areLoaded || error !== null;
}

function AppWrapper({
  state,
  accessToken,
  isLocked,
  initApp,
  releaseApp,
}: BoundProps<typeof options>) {
  const areFontsReady = useAppFonts();
  const isReady = areFontsReady && state.initialized;

  useEffect(() => {
    initApp();
    return releaseApp;
  }, [initApp, releaseApp]);

  useTimeout(SplashScreen.hide, SPLASH_TIME);
  useEffect(() => {
    if (isReady) {
      SplashScreen.hide();
    }
  }, [isReady]);

  if (!isReady) {
    return <SmartPersonalLoaderScreen />;
  }
  return (
    <AppRoot
      authenticated={state.authenticated}
      authorized={state.authorized && Boolean(accessToken)}
      isLocked={isLocked}
    />
  );
}

/** Shows the loader while the app starts, then its screens. The windows and toasts may lie over any screen. */
export const Wrapper = connectFunctionalComponent(AppWrapper, options);

const TOASTS = <ConnectedToastsContainer />;

type AppRootProps = {
  authenticated: boolean;
  authorized: boolean;
  /** The investor has to enter or choose a PIN first. */
  isLocked: boolean;
};

/** Draws the screens with their windows. While the PIN is asked for, there is nothing else that could be seen. */
function AppRoot({ authenticated, authorized, isLocked }: AppRootProps) {
  return (
    <KeyboardProvider>
      <View style={common.d_flex__1} onTouchStart={noteTouch}>
        <AboveWindows content={TOASTS}>
          <ModalManager>
            {!isLocked && authenticated && <Navigator authorized={authorized} />}
            {!isLocked && !authenticated && <SmartPersonalLoaderScreen />}
            <WindowBoundary>{isLocked ? <PinGate /> : <GlobalWindows />}</WindowBoundary>
          </ModalManager>
        </AboveWindows>
      </View>
      <ToastAnnouncements />
      <YandexMetrikaAdapter />
    </KeyboardProvider>
  );
}
