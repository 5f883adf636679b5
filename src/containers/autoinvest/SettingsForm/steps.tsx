/*
 * Wraps parts of the settings form in steps of an onboarding tour. Each component hands its
 * children to OnboardingSequence as the content to explain, together with a step key, a title and
 * a text. RatingsStep has a route for going back and TermStep one for going on, since the tour
 * changes tabs there. DiversificationStep has neither.
 */
import type { ReactNode } from 'react';

import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { OnboardingStepKey } from '#/state/onboarding';
import { MAX_RATING, MIN_RATING, RATINGS_GROUPS_MAP, RATINGS_MAP } from '#/utils/ratings';

/*
 * The steps of the tours on the tab with the settings. Those before and after them are on the tab with the strategies.
 */

type StepProps = { children: ReactNode };

/**
 * Shared by the way back from RatingsStep and the way on from TermStep, so that both open the
 * autoinvest route with the same tab id.
 */
export const STRATEGIES_TAB = { tab_id: 'strategies' };

/**
 * The names of the ratings and segments are looked up in the tables of the ratings utilities, so
 * the text follows a change there. The explicit space after the lowest rating is needed because
 * JSX drops a line break together with the blanks around it, which would join the two words.
 */
export const RatingsStep = ({ children }: StepProps) => (
  <OnboardingSequence
    stepKey={OnboardingStepKey.AutoInvestRateLevels}
    title="Уровень риска"
    content={
      <TextParagraph white>
        Каждой компании при оценке мы присваиваем определенный рейтинг от {RATINGS_MAP[MIN_RATING]}{' '}
        до {RATINGS_MAP[MAX_RATING]}. Рейтинг компании показывает уровень риска инвестиций в нее.
        Самые надежные, но при этом и самые низкодоходные - это компании из сегмента{' '}
        {RATINGS_GROUPS_MAP.A}. Компании из сегмента {RATINGS_GROUPS_MAP.C} имеют более высокий
        уровень риска, за счет чего позволяют получить большую доходность от инвестиций. Мы
        рекомендуем выбирать весь диапазон рейтингов, чтобы получить наилучший баланс
        доходность/риск.
      </TextParagraph>
    }
    spotMargin={3}
    block
    hrefPrev="autoinvest"
    routeParamsPrev={STRATEGIES_TAB}
  >
    {children}
  </OnboardingSequence>
);

/**
 * Sets no route in either direction. The limits of 100 roubles and 5% are part of the text and
 * aren't computed, so a change of these rules has to be made here by hand.
 */
export const DiversificationStep = ({ children }: StepProps) => (
  <OnboardingSequence
    stepKey={OnboardingStepKey.AutoInvestDiversification}
    title="Диверсификация"
    content={
      <TextParagraph white>
        Для каждого из сегментов вы можете задать уровень диверсификации, а именно, какой объем от
        вашего портфеля может быть инвестирован в займы одной компании с данным рейтингом. При этом
        сумма инвестиции в одну компанию не может быть менее 100 руб. или более 5% от объема
        портфеля. Чем ниже значение диверсификации, тем ниже риски инвестирования, но выше срок
        распределения свободных средств.
      </TextParagraph>
    }
    spotMargin={4}
    block
  >
    {children}
  </OnboardingSequence>
);

/**
 * TermField takes the end of its scale from LONGEST_TERM, while the 36 months here are plain text,
 * so a new limit has to be entered in both places.
 */
export const TermStep = ({ children }: StepProps) => (
  <OnboardingSequence
    stepKey={OnboardingStepKey.AutoInvestDuration}
    title="Срок выдаваемых займов"
    content={
      <TextParagraph white>
        Заемщики платформы могут подавать заявки на займы сроком от 1 до 36 месяцев. Мы рекомендуем
        не ограничивать этот параметр, чтобы не замедлять распределение свободных средств и не
        терять доходность. Если средства понадобятся раньше, чем заем будет выплачен, вы сможете
        оперативно продать остаток долга другим инвесторам на вторичном рынке.
      </TextParagraph>
    }
    spotMargin={2.4}
    block
    hrefNext="autoinvest"
    routeParamsNext={STRATEGIES_TAB}
  >
    {children}
  </OnboardingSequence>
);
