import { useWindowDimensions, View } from 'react-native';

import type { AccountData } from '#/api/profileAccount';
import { Button } from '#/components/buttons/Button/Button';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { AccountType } from '#/state/account/enums';
import { OnboardingStepKey } from '#/state/onboarding';

import { styleBuilder } from './styles';
import { useTopUp } from './useTopUp';

const ABOUT_TOP_UP = (
  <TextParagraph white>
    Пополнить свой инвестиционный счет на платформе можно с помощью банковского перевода или через
    систему СБП, сумма разового пополнения от 10 ₽.
  </TextParagraph>
);

const ABOUT_WITHDRAWALS = (
  <TextParagraph white>
    Свободные средства доступны для вывода с платформы в любой момент. Обращаем внимание, что
    вывести средства возможно только на свой банковский счет или карту. При попытке вывода на счета
    третьих лиц платеж будет возвращен на инвестиционный счет на платформе.
  </TextParagraph>
);

type MoneyButtonsProps = {
  account?: AccountData | null;
  isAccountLoading: boolean;
  accountType?: number;
};

/** The buttons for topping up and withdrawing, side by side and drawn as one. */
export function MoneyButtons({ account, isAccountLoading, accountType }: MoneyButtonsProps) {
  const styles = styleBuilder.use();
  const width = useWindowDimensions().width / 2 - 30;
  const { isWaiting, topUp } = useTopUp(account, isAccountLoading);
  return (
    <View style={styles.actions}>
      <View style={{ width }}>
        <OnboardingSequence
          stepKey={OnboardingStepKey.DashboardInvestmentAccount}
          spotMargin={3}
          block
          title="Пополнение счета"
          content={ABOUT_TOP_UP}
          hrefNext="autoinvest"
          routeParamsNext={{ tab_id: 'strategies' }}
        >
          <Button
            type="primary"
            size="large"
            text="Пополнить"
            loading={isWaiting}
            style={styles.action}
            onClick={topUp}
          />
        </OnboardingSequence>
      </View>
      <View style={{ width }}>
        <OnboardingSequence
          stepKey={OnboardingStepKey.DashboardWithdrawals}
          spotMargin={3.5}
          block
          title="Вывод средств"
          content={ABOUT_WITHDRAWALS}
          hrefPrev="autoinvest"
          routeParamsPrev={{
            tab_id: accountType === AccountType.Regular ? 'strategies' : 'settings',
          }}
        >
          <Button type="primary" size="large" text="Вывести" style={styles.action} to="withdraw" />
        </OnboardingSequence>
      </View>
    </View>
  );
}
