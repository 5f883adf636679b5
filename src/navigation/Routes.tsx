import { useNavigationBuilder } from '@react-navigation/native';
import { useEffect, useState, type ReactNode } from 'react';
import { Keyboard, View } from 'react-native';
import { useStore } from 'react-redux';

import { AppNotSupportedScreen } from '#/containers/app/AppNotSupportedScreen/AppNotSupportedScreen';
import { NetworkScreen } from '#/containers/app/NetworkScreen/NetworkScreen';
import { Showcase } from '#/containers/app/Showcase/Showcase';
import { LoginSlidesShowScreen } from '#/containers/signIn/LoginSlidesShowScreen/LoginSlidesShowScreen';
import { EmailScreen } from '#/containers/signIn/LoginSteps/EmailScreen';
import { PasswordScreen } from '#/containers/signIn/LoginSteps/PasswordScreen';
import { PhoneScreen } from '#/containers/signIn/LoginSteps/PhoneScreen';
import { ResetPasswordScreen } from '#/containers/signIn/LoginSteps/ResetPasswordScreen';
import { COVERED_VIEW } from '#/platform/coveredView';
import { isShowcaseOpen } from '#/platform/showcase';
import { NOTICE_ROUTES, SIGN_IN_ROUTES } from '#/routing/routes';
import { isAccountLocked } from '#/state/app';
import type { StoreState } from '#/state/framework';
import { common } from '#/theme';

import { PrivateStackScreens } from './PrivateStackScreens';
import { rootRouter } from './rootRouter';
import { Screen, screensOf } from './screensOf';

const NOTICES = screensOf(NOTICE_ROUTES, {
  Network: () => NetworkScreen,
  AppNotSupported: () => AppNotSupportedScreen,
});

const PUBLIC_SET = [
  ...screensOf(
    { home: {} },
    { home: isShowcaseOpen() ? () => Showcase : () => LoginSlidesShowScreen },
  ),
  ...screensOf(SIGN_IN_ROUTES, {
    'login-phone': () => PhoneScreen,
    'login-password': () => PasswordScreen,
    'login-email': () => EmailScreen,
    'login-reset-password': () => ResetPasswordScreen,
  }),
  ...NOTICES,
];

const PRIVATE_SET = [
  <Screen key="Private" name="Private" getComponent={() => PrivateStackScreens} />,
  ...NOTICES,
];

const isKept = (name: string) => !Object.hasOwn(SIGN_IN_ROUTES, name);

/**
 * Shows the current route. Routes visited before stay as they were, but can't be seen, touched or read out; only the
 * steps of the sign-in are removed.
 */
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
  // The route that a notice has covered. It is kept in any case: the investor didn't choose to leave it, and may have
  // typed something there.
  const interrupted = isNotice ? state.history.at(-2)?.key : undefined;
  useEffect(() => {
    if (isNotice) {
      // On a phone, the keyboard would stay over the notice and go on typing into the covered screen.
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

/**
 * The routes of a signed-in investor, or those of a visitor. When the investor signs in or out, a notice stays open,
 * because both have it.
 */
export const Routes = ({ authorized }: { authorized: boolean }) => (
  <RootNavigator>{authorized ? PRIVATE_SET : PUBLIC_SET}</RootNavigator>
);
