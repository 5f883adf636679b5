import { act } from '@testing-library/react-native';
import phone from 'expo-updates/build/ExpoUpdates';
import { Linking, Share } from 'react-native';
import type { UnknownAction } from 'redux';

import { registerTokenProvider } from '#/api/client/token';
import { exportDocument } from '#/components/text/exportDocument/exportDocument';
import { navigationRef } from '#/routing/navigate';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { feedbackServiceSsoSignUpHandler, shareInvestorReferralLink } from './account';
import { accountSwitchHandler, getAccessToken } from './auth';
import { authScreenPasswordFormHandler, authScreenResetPasswordFormHandler } from './auth_v2';
import { profileCredentialsHandler, profilePasswordHandler } from './profile';
import { registerStoriesShareFormHandler } from './stories';
import { updateAppBuildHandler } from './updates';

const platform = useSandbox();
useLog();

const isWaiting = (route: string) => () =>
  platform.current.requests.some(
    ({ path, status }) => path === `/invest/api/${route}` && status === undefined,
  );

/** Makes the answers to a request wait for `answer`. The platform accepts whatever was asked for. */
const holdRoute =
  (route: string, data: object | null = null) =>
  (answer: Promise<void>) => {
    platform.current.interfere(`POST /invest/api/${route}`, {
      hold: answer,
      body: { status: 'OK', data, ...data },
    });
    return isWaiting(route);
  };

const TOKENS = { access: 'new', refresh: 'newer' };
const SLIDE = { id: 1, slide_id: 100, title: 'Итоги', content: 'Итоги месяца' };
const DETAILS = { account: '40817', bic: '044525225', bank: 'Банк', corr_account: '30101' };

type Case = {
  name: string;
  /** The screen on which the investor presses. */
  screen?: string;
  press: UnknownAction | (() => void);
  /** Makes what the press asks for wait. The returned function tells whether it was asked for. */
  hold: (answer: Promise<void>) => () => boolean;
};

const CASES: Case[] = [
  {
    name: 'new bank details',
    screen: 'credentials-settings',
    hold: holdRoute('profile/credentials/edit'),
    press: profileCredentialsHandler.submit(DETAILS),
  },
  {
    name: 'a new password',
    screen: 'security',
    hold: holdRoute('profile/password/edit'),
    press: profilePasswordHandler.submit({ password: 'meadow-42' } as never),
  },
  {
    name: 'a new password in place of a forgotten one',
    screen: 'login-reset-password',
    hold: holdRoute('auth/password/reset'),
    press: authScreenResetPasswordFormHandler.submit({ password1: 'a', password2: 'a' }),
  },
  {
    name: 'a sign-in',
    hold: holdRoute('token/', TOKENS),
    press: authScreenPasswordFormHandler.submit({ password: 'investor' }),
  },
  {
    name: 'a change of account',
    hold: holdRoute('auth/switch', TOKENS),
    press: accountSwitchHandler.submit({ investor_id: 2042 }),
  },
  {
    name: 'a press on "Идеи"',
    hold: holdRoute('account/sso/useresponse', { url: 'https://feedback.example/' }),
    press: feedbackServiceSsoSignUpHandler.submit({}),
  },
  {
    name: 'a shared story',
    hold: holdRoute('stories/1/share'),
    press: registerStoriesShareFormHandler.submit(SLIDE),
  },
  {
    name: 'a shared link',
    hold(answer) {
      platform.current.interfere('GET /invest/api/account/details', { hold: answer });
      return isWaiting('account/details');
    },
    press: shareInvestorReferralLink(),
  },
  {
    name: 'a document',
    hold(answer) {
      const provide = jest.fn(() => answer.then(() => 'token'));
      registerTokenProvider(provide);
      return () => provide.mock.calls.length > 0;
    },
    press: () => exportDocument('/invest/api/report'),
  },
  {
    name: 'an update of the app',
    hold(answer) {
      jest.spyOn(phone, 'checkForUpdateAsync').mockResolvedValue({ isAvailable: true } as never);
      const download = jest.spyOn(phone, 'fetchUpdateAsync');
      download.mockReturnValue(answer.then(() => ({}) as never));
      return () => download.mock.calls.length > 0;
    },
    press: updateAppBuildHandler.submit({}),
  },
];

/**
 * Lets the investor press something on a screen, and perhaps leave it and open it again before the answer comes. Returns
 * whether the answer has moved them, opened something or signed them in.
 */
async function isMoved({ screen = 'support', press, hold }: Case, isLeft: boolean) {
  jest.clearAllMocks();
  const openers = [
    jest.spyOn(Linking, 'openURL').mockResolvedValue(true),
    jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' }),
    jest.spyOn(phone, 'reload').mockResolvedValue(),
  ];
  const { store } = await renderScreen({}, <Stack screens={{ home: <></>, [screen]: <></> }} />);
  platform.current.interfere('POST /invest/api/sms/send_code', { body: { status: 'skip' } });
  let answer = () => {};
  const isAskedFor = hold(new Promise<void>((resolve) => (answer = resolve)));
  act(() => navigationRef.navigate(screen));
  act(() => {
    if (typeof press === 'function') {
      press();
    } else {
      store.dispatch(press);
    }
  });
  await act(() => eventually(isAskedFor));
  if (isLeft) {
    act(() => navigationRef.goBack());
    act(() => navigationRef.navigate(screen));
  }
  const place = navigationRef.getCurrentRoute()?.key;
  const hasMoved = () =>
    navigationRef.getCurrentRoute()?.key !== place ||
    Boolean(getAccessToken(store.getState())) ||
    openers.some(({ mock }) => mock.calls.length > 0);
  answer();
  await act(() => (isLeft ? settled(60) : eventually(hasMoved)));
  return hasMoved();
}

it.each(CASES)('the answer to $name moves only those who have waited for it', async (given) => {
  expect(await isMoved(given, false)).toBe(true);
  expect(await isMoved(given, true)).toBe(false);
});
