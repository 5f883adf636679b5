import { useState } from 'react';
import { useWindowDimensions } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { Modal } from '#/components/windows/Modal/Modal';
import { useInFront, useNetworkNotice } from '#/routing/navigate';
import {
  accountHandler,
  getPersonalSharedSettings,
  updatePersonalSharedSettings,
} from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { onboardingHandler } from '#/state/onboarding';
import { completeWelcomeScreen, welcomeTestModalHandler } from '#/state/tests';
import { qualHandler } from '#/state/wizard';

import { evaluateNextShowTimeMs } from './evaluateNextShowTimeMs';
import { titleStyleBuilder } from './styles';
import { WelcomePicture } from './WelcomePicture';
import { INTRO, WelcomeTest } from './WelcomeTest';

const options = {
  selectors: {
    account: accountHandler.selector,
    personal: getPersonalSharedSettings,
    onboarding: onboardingHandler.selector,
    isOpen: welcomeTestModalHandler.isOpen,
  },
  dispatch: { completeWelcomeScreen, updatePersonalSharedSettings },
  // The identification decides where the investor goes on, and must be known when the window closes.
  fetch: { account: accountHandler, onboarding: onboardingHandler, identification: qualHandler },
} satisfies ConnectOptions;

const PROFILE = 'Ваш инвестиционный профиль';

function Window(props: BoundProps<typeof options>) {
  const { account, personal, onboarding, completeWelcomeScreen: complete } = props;
  const styles = titleStyleBuilder.use();
  const minHeight = useWindowDimensions().height * 0.7;
  const isOpen = props.isOpen === true;
  // The offer never interrupts what the investor is doing, such as their identification, but waits on the home screen.
  const isInPlace = useInFront('home', 'tests-welcome');
  const isNoticeOpen = useNetworkNotice();
  const [step, setStep] = useState(INTRO);
  if (!isOpen && step !== INTRO) {
    setStep(INTRO);
  }

  const discardedTimes = personal.welcome_test_discarded_times ?? 0;
  const discard = () => {
    props.updatePersonalSharedSettings({
      welcome_test_discarded_times: discardedTimes + 1,
      welcome_test_open_next_time: evaluateNextShowTimeMs(discardedTimes + 1),
    });
    complete();
  };
  const isKnown =
    discardedTimes > 0 || Boolean(onboarding?.recommended_strategy || account?.balance?.total);
  return (
    <Modal
      wide
      // Null hides the window, and keeps the message about answers that couldn't be sent.
      isOpen={isOpen && (isNoticeOpen ? null : isInPlace)}
      onClose={discard}
      accessibilityLabel={PROFILE}
      contentStyles={{ minHeight }}
    >
      {step === INTRO && (
        <>
          <WelcomePicture />
          <Text style={styles.title} accessibilityRole="header">
            {isKnown ? PROFILE : 'Добро пожаловать в Tolvaro'}
          </Text>
        </>
      )}
      <WelcomeTest
        step={step}
        onQuestionChanged={setStep}
        onComplete={() => complete()}
        onClose={discard}
        disableManualSelection
      />
    </Modal>
  );
}

/** Offers the welcome test to an investor who has just been let in. */
export const WelcomeTestModal = connectFunctionalComponent(Window, options);
