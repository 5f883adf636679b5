import type { ReactNode } from 'react';

import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { AccountType } from '#/state/account/enums';
import { OnboardingStepKey } from '#/state/onboarding';
import { common } from '#/theme';

/*
 * The steps of the tours on the tab with the strategies. The steps between them explain the settings.
 */

const SETTINGS = { tab_id: 'settings' };

const ABOUT_SWITCH = (
  <>
    <TextParagraph white>
      При включенном Автоинвесте свободные средства распределяются в займы автоматически, исходя из
      заданных вами настроек.
    </TextParagraph>
    <TextParagraph white>
      Вы можете выбрать одну из стандартных стратегий или создать свою. Свободные средства, а также
      полученный доход будут постоянно распределяться в новые займы, что обеспечит постепенное
      усиление диверсификации портфеля, начисление сложного процента на проинвестированный капитал,
      а также избавит от простоя средств.{' '}
      <Text style={common.h_text_bold}>По умолчанию Автоинвест активен</Text>
    </TextParagraph>
  </>
);

export const SwitchStep = ({ children }: { children: ReactNode }) => (
  <OnboardingSequence
    stepKey={OnboardingStepKey.DashboardAutoInvest}
    title="Автоинвест"
    content={ABOUT_SWITCH}
    spotMargin={11}
    hrefPrev="home"
    hrefNext="autoinvest"
    routeParamsNext={SETTINGS}
  >
    {children}
  </OnboardingSequence>
);

const ABOUT_STRATEGIES = (
  <TextParagraph white>
    На платформе есть 3 стандартные стратегии для Автоинвеста: Консервативная, Сбалансированная и
    Агрессивная. Стратегии отличаются уровнями диверсификации по каждому из рейтингов, что позволяет
    собрать портфель с уклоном на более надежных заемщиков, более рискованных или сбалансировать их
    равномерно. Уровень диверсификации по каждой из стратегий подстраивается под общий объем
    портфеля.
  </TextParagraph>
);

/** After this step, the tour of Regular accounts leaves autoinvest, and the other one has a last step there. */
export const StrategiesStep = ({
  accountType,
  children,
}: {
  accountType: number | undefined;
  children: ReactNode;
}) => (
  <OnboardingSequence
    stepKey={OnboardingStepKey.AutoInvestStrategies}
    title="Стратегии"
    content={ABOUT_STRATEGIES}
    spotMargin={3}
    hrefPrev="autoinvest"
    routeParamsPrev={SETTINGS}
    {...(accountType === AccountType.Regular
      ? { hrefNext: 'home' }
      : { hrefNext: 'autoinvest', routeParamsNext: SETTINGS })}
  >
    {children}
  </OnboardingSequence>
);
