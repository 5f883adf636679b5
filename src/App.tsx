import { useFonts } from 'expo-font';
import { StatusBar } from 'react-native';

import { LoginSlidesShowScreen } from './containers/LoginSlidesShowScreen/LoginSlidesShowScreen';
import { log } from './log';
import { settings } from './settings';
import { FONT_FACES } from './theme/fonts';

log.info(`[App::root] ${settings.environment} build of ${settings.platformAddress}`);

export function App() {
  const [fontsLoaded, fontsError] = useFonts(FONT_FACES);
  if (!fontsLoaded && !fontsError) {
    return null;
  }
  return (
    <>
      <StatusBar animated translucent />
      <LoginSlidesShowScreen />
    </>
  );
}
