import { View } from 'react-native';

import { Button } from '../../components/Button/Button';
import { TextParagraph } from '../../components/TextParagraph/TextParagraph';
import { EnablePushNotificationsScreen } from '../../containers/EnablePushNotificationsScreen/EnablePushNotificationsScreen';
import { OnboardingSequence } from '../../containers/Onboarding/OnboardingSequence';
import { WelcomeOnboarding } from '../../containers/Onboarding/WelcomeOnboarding';
import { useBadgeCount } from '../../state/badge';
import { OnboardingStepKey } from '../../state/onboarding';
import { common } from '../../theme';

export const HomeFrame = () => (
  <View style={common.d_flex__gap_20}>
    <OnboardingSequence
      stepKey={OnboardingStepKey.DashboardActives}
      spotMargin={-1}
      title="Активы"
      content={<TextParagraph white>Общий объем ваших активов на платформе.</TextParagraph>}
    >
      <View style={common.h_pv_5}>
        <TextParagraph noMargin>Активы</TextParagraph>
      </View>
    </OnboardingSequence>
    <OnboardingSequence
      stepKey={OnboardingStepKey.DashboardInvestmentAccount}
      spotMargin={3}
      title="Пополнение счета"
      content={
        <TextParagraph white>
          Пополнить свой инвестиционный счет на платформе можно с помощью банковского перевода или
          через систему СБП, сумма разового пополнения от 10 ₽.
        </TextParagraph>
      }
      hrefNext="autoinvest"
      routeParamsNext={{ tab_id: 'strategies' }}
    >
      <Button type="secondary" text="Пополнить" to="add-funds" />
    </OnboardingSequence>
    <Button text="Настройки" to="profile" badge={useBadgeCount('settings/*')} />
    <OnboardingSequence
      stepKey={OnboardingStepKey.DashboardWelcome}
      welcome
      content={<WelcomeOnboarding />}
    />
    <EnablePushNotificationsScreen />
  </View>
);
