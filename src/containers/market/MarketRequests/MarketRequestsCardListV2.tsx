import { memo } from 'react';

import type { MarketRequestV2 } from '#/api/marketExchange';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import type { RemoteListProps, RowLayoutHandler } from '#/components/lists/CardsList/types';
import { useFirstRow } from '#/components/lists/CardsList/useFirstRow';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { OnboardingStepKey } from '#/state/onboarding';

import { MarketRequestCardDetailsV2 } from './MarketRequestCardDetailsV2';
import { MarketRequestCardItemV2 } from './MarketRequestCardItemV2';
import { MarketRequestsStatsBlock } from './MarketRequestsStatsBlock';
import { OFFER_FIELDS } from './offerFields';

const ABOUT_OFFERS =
  'Здесь находятся заявки на покупку и продажу займов, выставленные другими пользователями платформы. С помощью кнопки "Торговля" вы можете просмотреть актуальные заявки по компании, подобрать через стакан займы для своего портфеля или выставить новые заявки по своей цене. Цена лота указана в процентах от номинальной стоимости контракта.';

const STATS = <MarketRequestsStatsBlock />;

const extractLoanId = ({ loan_id }: MarketRequestV2) => String(loan_id);

type OfferListProps = RemoteListProps<MarketRequestV2>;

/**
 * A memoised component of its own: the place of the first row, which changes while the list is scrolled, must not draw
 * the whole list again.
 */
const Offers = memo(function Offers(list: OfferListProps & { onRowLayout: RowLayoutHandler }) {
  return (
    <CardsList
      {...list}
      header={STATS}
      fields={OFFER_FIELDS}
      enableSearch
      enableSort
      enableFilter
      keyExtractor={extractLoanId}
      cardComponent={MarketRequestCardItemV2}
      expandComponent={MarketRequestCardDetailsV2}
      expandedShadow
    />
  );
});

/**
 * Loans of which contracts are for sale, the largest offer first, and the step of the tour that explains them. This is no
 * newer version of `MarketRequestsCardList`, which has the investor's own orders.
 */
export function MarketRequestsCardListV2(list: OfferListProps) {
  const [firstRow, onRowLayout] = useFirstRow();
  return (
    <>
      <Offers {...list} onRowLayout={onRowLayout} />
      {Boolean(list.data?.length) && firstRow && (
        <OnboardingSequence
          stepKey={OnboardingStepKey.MarketExchangeRequests}
          targetRect={firstRow}
          spotMargin={1}
          title="Вторичный рынок"
          content={<TextParagraph white>{ABOUT_OFFERS}</TextParagraph>}
          hrefPrev="market"
          routeParamsPrev={{ tab_id: 'requests' }}
          hrefNext="portfolio"
        />
      )}
    </>
  );
}
