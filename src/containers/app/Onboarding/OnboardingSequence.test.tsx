/*
 * Checks the timing of the tour by holding back answers of the sandbox and releasing them later.
 * In the first test the tour is open in the store, but its window has to stay away until the app
 * has nothing more to ask. In the second, the investor leaves while the tour is being restarted,
 * and must not be led away from the new screen. Each hold is set before the request that it has to
 * catch.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';
import { ModalManager } from '#/components/windows/ModalManager/ModalManager';
import { isInFront, navigate, navigateBack } from '#/routing/navigate';
import { savePersonalSettings, sharedSettingsHandler } from '#/state/account';
import { appStateHandler } from '#/state/app';
import { tokenHandler } from '#/state/auth/tokenHandler';
import { NETWORK_RESTORED } from '#/state/network';
import { OnboardingStepKey, premiumOnboardingAllSequenceHandler as tour } from '#/state/onboarding';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { settled, useLog, useSandbox } from '#test/testStore';

import { OnboardingClearStepsButton } from './OnboardingClearStepsButton';
import { OnboardingSequence } from './OnboardingSequence';

const platform = useSandbox();
useLog();

/** The investor has answered the offer of notifications before, so that it doesn't open here. */
const SETTINGS: Parameters<typeof savePersonalSettings>[0] = {
  push_notifications_recommended: true,
};

/** Holds back an answer that the app needs before it knows whether to ask the investor anything else. */
function holdIdentification() {
  // A promise runs its executor at once, so `release` is already the real resolver when it is
  // returned.
  let release = () => {};
  const hold = new Promise<void>((resolve) => {
    release = resolve;
  });
  platform.current.interfere('GET /invest/api/qualification', { hold });
  return { release };
}

it('waits until the app has asked the investor everything, however long that takes', async () => {
  const identification = holdIdentification();
  const { dispatch, until } = await renderScreen(
    {},
    <ModalManager>
      <OnboardingSequence
        stepKey={OnboardingStepKey.DashboardWelcome}
        content={<Text>Приветствуем</Text>}
      />
    </ModalManager>,
  );
  dispatch(tokenHandler.update(platform.current.world.signIn()));
  // Stored before the app is let in, so that the offer of notifications already counts as answered
  // by then.
  dispatch(sharedSettingsHandler.update({ personal: { 1017: SETTINGS } }));
  // Whoever was let in a moment ago is let in again without the PIN.
  dispatch(appStateHandler.update({ lastSuccessTime: new Date().toISOString() }));
  dispatch({ type: NETWORK_RESTORED });
  // An open tour isn't a visible one yet: the window also waits until the investor is welcomed and
  // no other window disturbs.
  await act(() => until(tour.isOpenSelector));
  // Gives a window that fails to wait the time to appear. Without this pause, its absence below
  // would prove little.
  await act(() => settled(700));
  expect(screen.queryByText('Приветствуем')).not.toBeOnTheScreen();
  identification.release();
  await screen.findByText('Приветствуем');
});

it('a tour that starts over leads nobody away who has gone on to something else', async () => {
  const screens = { faq: <OnboardingClearStepsButton />, home: <></>, withdraw: <></> };
  const { until } = await renderScreen({}, <Stack screens={screens} />);
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  // Only the first request is held, so that the second press further down gets its answer without
  // a release.
  platform.current.interfere('POST /invest/api/account/onboarding/steps/clear', { hold, times: 1 });
  fireEvent.press(screen.getByText('Пройти обучение'));
  act(() => void navigate('withdraw'));
  release();
  // Waits until the restart has taken effect; checked any earlier, the investor would still be on
  // the new screen in any case.
  await act(() => until(tour.isOpenSelector));
  expect(isInFront('withdraw')).toBe(true);

  // The counterpart: with the button's own screen in front again and nobody leaving it, the same
  // press does lead to the home screen.
  act(() => navigateBack());
  fireEvent.press(screen.getByText('Пройти обучение'));
  await waitFor(() => expect(isInFront('home')).toBe(true));
});
