import type { ReactNode } from 'react';

import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { OnboardingStepKey } from '#/state/onboarding';

import { STRATEGIES_TAB } from '../SettingsForm/steps';

type StepProps = {
  /** True for investors who have seen the whole tour. A step takes longer to draw than several rows of the form. */
  isTourOver: boolean;
  children: ReactNode;
};

export const LimitsStep = ({ isTourOver, children }: StepProps) =>
  isTourOver ? (
    children
  ) : (
    <OnboardingSequence
      stepKey={OnboardingStepKey.AutoInvestPro}
      title="Автоинвест Pro"
      content={
        <TextParagraph white>
          В Pro версии Автоинвеста вам доступна точечная настройка параметров для каждого рейтинга.
          Вы можете задать максимальный объем инвестиции в одну компанию в процентах от объема
          портфеля или в виде абсолютного значения, а также указать желаемые процентные ставки и
          срок выдаваемых займов. При установке ставок рекомендуем свериться с таблицей актуальных
          значений для корректной работы АИ.
        </TextParagraph>
      }
      spotMargin={5}
      block
      hrefPrev="autoinvest"
      routeParamsPrev={STRATEGIES_TAB}
      hrefNext="autoinvest"
      routeParamsNext={STRATEGIES_TAB}
    >
      {children}
    </OnboardingSequence>
  );

export const RentierStep = ({ isTourOver, children }: StepProps) =>
  isTourOver ? (
    children
  ) : (
    <OnboardingSequence
      stepKey={OnboardingStepKey.AutoInvestRentier}
      title="Рантье"
      content={
        <TextParagraph white>
          Эта функция позволяет накапливать в Сейфе полученный доход от инвестиций и не
          реинвестировать его. Та сумма, которую вы укажете в поле "Рантье" будет реинвестироваться
          в новые займы.
        </TextParagraph>
      }
      spotMargin={4}
      block
      hrefPrev="autoinvest"
      routeParamsPrev={STRATEGIES_TAB}
      hrefNext="home"
    >
      {children}
    </OnboardingSequence>
  );
