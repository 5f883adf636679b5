import { connectRemoteCardsList } from '#/components/lists/CardsList/connectRemoteCardsList';
import { exchangeSummaryHandler, requestsHandlerV2 } from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { MarketRequestsCardListV2 } from './MarketRequestsCardListV2';

const OfferList = connectRemoteCardsList(MarketRequestsCardListV2, requestsHandlerV2);

const options = {
  dispatch: { fetchStats: exchangeSummaryHandler.fetchUpdate },
} satisfies ConnectOptions;

/** What other investors offer for sale. */
export const MarketRequestsTab = connectFunctionalComponent(
  ({ fetchStats }: BoundProps<typeof options>) => <OfferList onRefresh={fetchStats} />,
  options,
);
