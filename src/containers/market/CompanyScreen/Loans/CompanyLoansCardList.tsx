import { useCallback } from 'react';

import type { CompanyInfo, CompanyLoan } from '#/api/marketCompany';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';

import { CompanyLoanCardDetails } from './CompanyLoanCardDetails';
import { CompanyLoanCardItem } from './CompanyLoanCardItem';

type Props = {
  loans?: readonly CompanyLoan[];
  /** Has the company's picture. */
  info?: CompanyInfo;
  loading: boolean;
  /** True if there are no loans because they couldn't be loaded. */
  hasFailed: boolean;
  onRefresh: () => void;
};

const keyOf = ({ id }: CompanyLoan) => String(id);

export function CompanyLoansCardList({ loans, info, loading, hasFailed, onRefresh }: Props) {
  const refresh = useRefresh(loading, onRefresh);
  const addPicture = useCallback((loan: CompanyLoan) => ({ ...loan, info }), [info]);
  return (
    <CardsList
      data={loans}
      buildItemProps={addPicture}
      keyExtractor={keyOf}
      cardComponent={CompanyLoanCardItem}
      expandComponent={CompanyLoanCardDetails}
      expandedShadow
      loading={loading}
      refreshing={refresh.refreshing}
      hasFailed={hasFailed}
      onRefresh={refresh.onRefresh}
      onRetry={onRefresh}
    />
  );
}
