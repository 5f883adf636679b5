import { act, screen } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';
import { ModalManager } from '#/components/windows/ModalManager/ModalManager';
import { savePersonalSettings, sharedSettingsHandler } from '#/state/account';
import { appStateHandler } from '#/state/app';
import { tokenHandler } from '#/state/auth/tokenHandler';
import { NETWORK_RESTORED } from '#/state/network';
import { OnboardingStepKey, premiumOnboardingAllSequenceHandler as tour } from '#/state/onboarding';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { OnboardingSequence } from './OnboardingSequence';

const platform = useSandbox();
useLog();

const ANSWERED: Parameters<typeof savePersonalSettings>[0] = {
  push_notifications_recommended: true,
};
const pass = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

it('waits until the investor was asked for all that is due, however long that takes', async () => {
  let answer = () => {};
  const hold = new Promise<void>((resolve) => {
    answer = resolve;
  });
  platform.current.interfere('GET /invest/api/qualification', { hold });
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
  dispatch(sharedSettingsHandler.update({ personal: { 1017: ANSWERED } }));
  dispatch(appStateHandler.update({ lastSuccessTime: new Date().toISOString() }));
  dispatch({ type: NETWORK_RESTORED });
  await act(() => until(tour.isOpenSelector));
  await act(() => pass(700));
  expect(screen.queryByText('Приветствуем')).not.toBeOnTheScreen();
  answer();
  await screen.findByText('Приветствуем');
});
