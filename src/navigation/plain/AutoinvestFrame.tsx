import { View } from 'react-native';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { useBadgeCount } from '#/state/badge';
import { OnboardingStepKey } from '#/state/onboarding';
import { common } from '#/theme';

export const AutoinvestFrame = () => (
  <View style={common.d_flex__gap_20}>
    <View style={[common.d_flex__row, common.d_flex__v_center, common.d_flex__gap_10]}>
      <TextParagraph noMargin>Стратегия</TextParagraph>
      <BadgeIcon value={useBadgeCount('settings/autoinvest/strategies')} />
    </View>
    <OnboardingSequence
      stepKey={OnboardingStepKey.DashboardAutoInvest}
      spotMargin={11}
      title="Автоинвест"
      content={
        <TextParagraph white>
          При включенном Автоинвесте свободные средства распределяются в займы автоматически, исходя
          из заданных вами настроек.
        </TextParagraph>
      }
      hrefPrev="home"
      hrefNext="autoinvest"
      routeParamsNext={{ tab_id: 'settings' }}
    >
      <TextParagraph noMargin>Автоинвест включен</TextParagraph>
    </OnboardingSequence>
  </View>
);
