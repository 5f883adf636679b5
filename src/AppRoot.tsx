import { useFonts } from 'expo-font';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect } from 'react';

import { ConnectedToastsContainer } from './components/blocks/ToastList/ToastList';
import { ModalManager } from './components/windows/ModalManager/ModalManager';
import { AppVersionDeprecatingModal } from './containers/app/AppVersionDeprecatingModal/AppVersionDeprecatingModal';
import { SmartPersonalLoaderScreen } from './containers/app/SmartPersonalLoaderScreen/SmartPersonalLoaderScreen';
import { YandexMetrikaAdapter } from './containers/app/YandexMetrikaAdapter/YandexMetrikaAdapter';
import { log } from './log';
import { GlobalWindows } from './navigation/GlobalWindows';
import { Navigator } from './navigation/Navigator';
import { appStateHandler, initAppSagaHandler, releaseAppSagaHandler } from './state/app';
import { getAccessToken } from './state/auth';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from './state/framework';
import { isPinAsked } from './state/pin-code';
import { FONT_FACES } from './theme';
import { useTimeout } from './utils/useTimeout';

/** The picture of the launch gives way to the loader by then. */
const SPLASH_TIME = 1000;

const options = {
  selectors: { state: appStateHandler.selector, accessToken: getAccessToken, isPinAsked },
  dispatch: { initApp: initAppSagaHandler.action, releaseApp: releaseAppSagaHandler.action },
} satisfies ConnectOptions;

/** A face that is missing is no reason to keep the investor out: the phone's own serves. */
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
  isPinAsked: isCovered,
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
      isCovered={isCovered}
    />
  );
}

/** From the launch to the first screen, and whatever must be reachable from every screen. */
export const Wrapper = connectFunctionalComponent(AppWrapper, options);

type AppRootProps = {
  authenticated: boolean;
  authorized: boolean;
  /** A window covers the whole screen. */
  isCovered: boolean;
};

/** The windows stand outside the navigator, and so work without one. */
function AppRoot({ authenticated, authorized, isCovered }: AppRootProps) {
  return (
    <>
      <ModalManager>
        {authenticated && <Navigator authorized={authorized} />}
        {!authenticated && !isCovered && <SmartPersonalLoaderScreen />}
        <GlobalWindows />
        <AppVersionDeprecatingModal />
      </ModalManager>
      <ConnectedToastsContainer />
      <YandexMetrikaAdapter />
    </>
  );
}
