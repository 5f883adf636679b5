import { useState } from 'react';
import { View } from 'react-native';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { navigateBackFrom } from '#/routing/navigate';

import { styles } from './styles';
import { WelcomePicture } from './WelcomePicture';
import { INTRO, WelcomeTest } from './WelcomeTest';

const leave = () => navigateBackFrom('tests-welcome-page');

/** The welcome test on a page of its own, for investors who open it themselves. */
export function WelcomeTestScreen() {
  const [step, setStep] = useState(INTRO);
  return (
    <BlankPage white header={<PageHeader title="Ваш инвестиционный профиль" allowBackNavigation />}>
      <View style={styles.page}>
        {step === INTRO && <WelcomePicture />}
        <WelcomeTest step={step} onQuestionChanged={setStep} onComplete={leave} onClose={leave} />
      </View>
    </BlankPage>
  );
}
