import { useNavigationBuilder } from '@react-navigation/native';
import { useEffect, useState, type ReactNode } from 'react';
import { Keyboard, View } from 'react-native';
import { useStore } from 'react-redux';

import { COVERED_VIEW } from '../platform/coveredView';
import { isShowcaseOpen } from '../platform/showcase';
import { isAccountLocked } from '../state/app';
import type { StoreState } from '../state/framework';
import { common } from '../theme';

import { rootRouter } from './rootRouter';
import { NOTICE_ROUTES, SIGN_IN_ROUTES } from './routes';
import { Screen, screensOf } from './screensOf';

type StartModule = typeof import('../containers/LoginSlidesShowScreen/LoginSlidesShowScreen');
type ShowcaseModule = typeof import('../containers/Showcase/Showcase');
type NetworkModule = typeof import('../containers/NetworkScreen/NetworkScreen');
type NotSupportedModule =
  typeof import('../containers/AppNotSupportedScreen/AppNotSupportedScreen');
type PhoneModule = typeof import('../containers/SignIn/PhoneScreen');
type PasswordModule = typeof import('../containers/SignIn/PasswordScreen');
type EmailModule = typeof import('../containers/SignIn/EmailScreen');
type ResetModule = typeof import('../containers/SignIn/ResetPasswordScreen');
type PrivateModule = typeof import('./PrivateStackScreens');

const getStart = () =>
  (require('../containers/LoginSlidesShowScreen/LoginSlidesShowScreen') as StartModule)
    .LoginSlidesShowScreen;
const getShowcase = () => (require('../containers/Showcase/Showcase') as ShowcaseModule).Showcase;

const NOTICES = screensOf(NOTICE_ROUTES, {
  Network: () =>
    (require('../containers/NetworkScreen/NetworkScreen') as NetworkModule).NetworkScreen,
  AppNotSupported: () =>
    (require('../containers/AppNotSupportedScreen/AppNotSupportedScreen') as NotSupportedModule)
      .AppNotSupportedScreen,
});

const PUBLIC_SET = [
  ...screensOf({ home: {} }, { home: isShowcaseOpen() ? getShowcase : getStart }),
  ...screensOf(SIGN_IN_ROUTES, {
    'login-phone': () => (require('../containers/SignIn/PhoneScreen') as PhoneModule).PhoneScreen,
    'login-password': () =>
      (require('../containers/SignIn/PasswordScreen') as PasswordModule).PasswordScreen,
    'login-email': () => (require('../containers/SignIn/EmailScreen') as EmailModule).EmailScreen,
    'login-reset-password': () =>
      (require('../containers/SignIn/ResetPasswordScreen') as ResetModule).ResetPasswordScreen,
  }),
  ...NOTICES,
];

const PRIVATE_SET = [
  <Screen
    key="Private"
    name="Private"
    getComponent={() => (require('./PrivateStackScreens') as PrivateModule).PrivateStackScreens}
  />,
  ...NOTICES,
];

const isKept = (name: string) => !Object.hasOwn(SIGN_IN_ROUTES, name);

/** Shows one route; others that were visited stay as they were, out of sight, touch and hearing. */
function RootNavigator({ children }: { children: ReactNode }) {
  const { getState } = useStore<StoreState>();
  const { state, descriptors, render } = useNavigationBuilder(rootRouter, {
    children,
    isAccountLocked: () => isAccountLocked(getState()),
  });
  const shown = state.routes[state.index]?.name ?? '';
  const [visited, setVisited] = useState([shown]);
  if (!visited.includes(shown)) {
    setVisited([...visited, shown]);
  }

  const isNotice = Object.hasOwn(NOTICE_ROUTES, shown);
  // Nobody chose to leave it: what was typed there is still wanted.
  const interrupted = isNotice ? state.history.at(-2)?.key : undefined;
  useEffect(() => {
    if (isNotice) {
      // On a phone it would stay over the notice, and go on typing into the covered screen.
      Keyboard.dismiss();
    }
  }, [isNotice]);

  const isDrawn = ({ key, name }: { key: string; name: string }) =>
    name === shown || key === interrupted || (visited.includes(name) && isKept(name));
  return render(
    state.routes.filter(isDrawn).map(({ key, name }) => (
      <View
        key={key}
        collapsable={false}
        {...(name === shown ? { style: common.d_flex__1 } : COVERED_VIEW)}
      >
        {descriptors[key]?.render()}
      </View>
    )),
  );
}

/** A signed-in investor's routes, or those of everybody else. What is shown stays where both have it. */
export const Routes = ({ authorized }: { authorized: boolean }) => (
  <RootNavigator>{authorized ? PRIVATE_SET : PUBLIC_SET}</RootNavigator>
);
