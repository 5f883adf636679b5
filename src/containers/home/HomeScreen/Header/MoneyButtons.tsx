import { useWindowDimensions, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { accountHandler, infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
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

const topUpOptions = {
  selectors: { account: accountHandler.selector },
  fetch: { accountHandler },
} satisfies ConnectOptions;

const TopUpButton = connectFunctionalComponent(
  ({ account, fetch_accountHandler_state: state }: BoundProps<typeof topUpOptions>) => {
    const styles = styleBuilder.use();
    const { isWaiting, topUp } = useTopUp(account, state === 'fetching');
    return (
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
    );
  },
  topUpOptions,
);

const withdrawalOptions = {
  selectors: { info: infoHandler.selector },
  fetch: { infoHandler },
} satisfies ConnectOptions;

const WithdrawalButton = connectFunctionalComponent(
  ({ info }: BoundProps<typeof withdrawalOptions>) => {
    const styles = styleBuilder.use();
    return (
      <OnboardingSequence
        stepKey={OnboardingStepKey.DashboardWithdrawals}
        spotMargin={3.5}
        block
        title="Вывод средств"
        content={ABOUT_WITHDRAWALS}
        hrefPrev="autoinvest"
        routeParamsPrev={{
          tab_id: info?.account_type === AccountType.Regular ? 'strategies' : 'settings',
        }}
      >
        <Button type="primary" size="large" text="Вывести" style={styles.action} to="withdraw" />
      </OnboardingSequence>
    );
  },
  withdrawalOptions,
);

/** The buttons for topping up and withdrawing, side by side and drawn as one. */
export function MoneyButtons() {
  const styles = styleBuilder.use();
  const width = useWindowDimensions().width / 2 - 30;
  return (
    <View style={styles.actions}>
      <View style={{ width }}>
        <TopUpButton />
      </View>
      <View style={{ width }}>
        <WithdrawalButton />
      </View>
    </View>
  );
}
