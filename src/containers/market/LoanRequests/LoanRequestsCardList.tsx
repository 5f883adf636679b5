import { memo, type ReactNode } from 'react';

import type { LoanRequest } from '#/api/market';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import type { RemoteListProps, RowLayoutHandler } from '#/components/lists/CardsList/types';
import { useFirstRow } from '#/components/lists/CardsList/useFirstRow';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { OnboardingStepKey } from '#/state/onboarding';

import { LoanRequestCardDetails } from './LoanRequestCardDetails';
import { LoanRequestCardItem } from './LoanRequestCardItem';
import { REQUEST_FIELDS } from './requestFields';

const ABOUT_REQUESTS =
  'Здесь находятся размещенные заявки от компаний на предоставление финансирования. Вы можете выбрать понравившиеся компании и проинвестировать в займы вручную комфортную сумму с помощью кнопки "Инвестировать". При клике на компанию доступна также подробная информация о заемщике.';

const keyOf = ({ id }: LoanRequest) => String(id);

type ListProps = Pick<
  RemoteListProps<LoanRequest>,
  'data' | 'loading' | 'refreshing' | 'hasFailed' | 'onRefresh' | 'onRetry'
> & { header?: ReactNode; limit?: number; onRowLayout: RowLayoutHandler };

/**
 * A memoised component of its own: the place of the first row, which changes while the list is scrolled, must not draw
 * the whole list again.
 */
const Requests = memo(function Requests(list: ListProps) {
  return (
    <CardsList
      {...list}
      fields={REQUEST_FIELDS}
      enableSearch
      enableSort
      enableFilter
      keyExtractor={keyOf}
      cardComponent={LoanRequestCardItem}
      expandComponent={LoanRequestCardDetails}
      expandedShadow
    />
  );
});

type LoanRequestsCardListProps = {
  requests: readonly LoanRequest[];
  loading: boolean;
  /** True if there are no loan requests because they couldn't be loaded. */
  hasFailed?: boolean;
  /** Stands above the search field. */
  header?: ReactNode;
  onRefresh: () => void;
  /** Makes the list a short preview without controls. */
  limit?: number;
};

/** Loan requests, the most urgent one first, and the step of the tour that explains them. */
export function LoanRequestsCardList({
  requests,
  loading,
  onRefresh,
  ...list
}: LoanRequestsCardListProps) {
  const [firstRow, onRowLayout] = useFirstRow();
  const refresh = useRefresh(loading, onRefresh);
  return (
    <>
      <Requests
        {...list}
        {...refresh}
        data={requests}
        loading={loading}
        onRetry={onRefresh}
        onRowLayout={onRowLayout}
      />
      {requests.length > 0 && firstRow && (
        <OnboardingSequence
          stepKey={OnboardingStepKey.MarketLoanRequests}
          targetRect={firstRow}
          spotMargin={1}
          title="Первичный рынок"
          content={<TextParagraph white>{ABOUT_REQUESTS}</TextParagraph>}
          hrefPrev="profile"
          hrefNext="market"
          routeParamsNext={{ tab_id: 'market-requests' }}
        />
      )}
    </>
  );
}
