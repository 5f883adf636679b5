import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import type { WindowRect } from '#/components/windows/OnboardingWindow/rects';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { OnboardingStepKey } from '#/state/onboarding';
import { portfolioContractsHandler } from '#/state/portfolio';

const ABOUT_LOANS =
  'Нажмите на строку займа, чтобы увидеть подробную информацию о займе, договор и график платежей.';

const ABOUT_EMPTY =
  'Пока что в вашем портфеле пусто, но в дальнейшем здесь будут находиться все выданные вами займы, их статус и график выплат.';

const MARKET_OF_LOANS = { tab_id: 'market-requests' };

const options = {
  selectors: {
    total: portfolioContractsHandler.totalSelector,
    config: portfolioContractsHandler.configSelector,
  },
} satisfies ConnectOptions;

type StepProps = {
  /** Place of the list's first loan on the screen; missing while the list shows none. */
  firstRow?: WindowRect;
};

function Step({ firstRow, total, config }: StepProps & BoundProps<typeof options>) {
  // A list without rows doesn't prove that the portfolio is empty: a search, a filter or a failed load may be the
  // reason.
  const isEmpty = !firstRow && total === 0 && !config.search && !config.filter?.length;
  return (
    <OnboardingSequence
      stepKey={OnboardingStepKey.PortfolioLoan}
      targetRect={firstRow}
      spotMargin={-1}
      title="Портфель"
      content={<TextParagraph white>{isEmpty ? ABOUT_EMPTY : ABOUT_LOANS}</TextParagraph>}
      hrefPrev="market"
      routeParamsPrev={MARKET_OF_LOANS}
    />
  );
}

/** The last step of the tour, which explains the list of loans. */
export const PortfolioStep = connectFunctionalComponent(Step, options);
