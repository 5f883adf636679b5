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
  /** Where the first loan stands; absent where none is shown. */
  firstRow?: WindowRect;
};

function Step({ firstRow, total, config }: StepProps & BoundProps<typeof options>) {
  // Where nothing was found, or nothing could be loaded, there may be loans all the same.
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

/** The end of the tour. */
export const PortfolioStep = connectFunctionalComponent(Step, options);
