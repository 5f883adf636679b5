import { useCallback } from 'react';

import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { requestsStatsHandler, waitingLoanRequestsHandler } from '#/state/requests';

import { LoanRequestsCardList } from '../LoanRequests/LoanRequestsCardList';

import { LoanRequestsStatsBlock } from './LoanRequestsStatsBlock';

const options = {
  selectors: { requests: waitingLoanRequestsHandler.selector },
  dispatch: { loadStats: requestsStatsHandler.fetchUpdate },
  fetch: { requests: waitingLoanRequestsHandler },
} satisfies ConnectOptions;

const STATS = <LoanRequestsStatsBlock />;

function Requests({ requests, load, loadStats }: BoundProps<typeof options>) {
  const { state, isFetching, reload } = load;
  useRenewal(load);
  const refresh = useCallback(() => {
    loadStats();
    reload();
  }, [loadStats, reload]);
  return (
    <LoanRequestsCardList
      requests={requests}
      loading={isFetching || state === 'new'}
      hasFailed={state === 'failed'}
      header={STATS}
      onRefresh={refresh}
    />
  );
}

/** The loan requests that are collecting money. */
export const LoanRequestsTab = connectFunctionalComponent(Requests, options);
