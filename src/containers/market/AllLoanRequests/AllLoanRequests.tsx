import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { allLoanRequestsHandler, waitingLoanRequestsHandler } from '#/state/requests';

import { LoanRequestsCardList } from '../LoanRequests/LoanRequestsCardList';

type Handler = typeof allLoanRequestsHandler | typeof waitingLoanRequestsHandler;

/** Makes a screen that shows one list of loan requests. */
function screenOf(title: string, handler: Handler) {
  const options = {
    selectors: { requests: handler.selector },
    fetch: { requests: handler },
  } satisfies ConnectOptions;

  const Requests = ({ requests, load }: BoundProps<typeof options>) => (
    <BlankPage white withoutScroll header={<PageHeader title={title} allowBackNavigation />}>
      <LoanRequestsCardList
        requests={requests}
        loading={load.isFetching || load.state === 'new'}
        hasFailed={load.state === 'failed'}
        onRefresh={load.reload}
      />
    </BlankPage>
  );
  return connectFunctionalComponent(Requests, options);
}

export const AllLoanRequestsScreen = screenOf('Выданные кредиты', allLoanRequestsHandler);

export const AllWaitingLoanRequestsScreen = screenOf(
  'Текущие предложения',
  waitingLoanRequestsHandler,
);
