import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { NoDataText } from '#/components/charts/NoDataText/NoDataText';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { portfolioAnalyticsHandler } from '#/state/portfolio';

import { DiversificationLevel } from './DiversificationLevel';

const HINT = 'Доля активов на один заем. Чем ниже значение, тем ниже риски инвестирования';

const options = {
  selectors: { analytics: portfolioAnalyticsHandler.selector },
  fetch: { analytics: portfolioAnalyticsHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** How much of the investor's money depends on a single loan. */
function DiversificationTab({ analytics, load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  const { max_level, current_level, count } = analytics?.diversification ?? {};
  const isKnown = [max_level, current_level, count].every(Number.isFinite);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header title="Диверсификация" hint={HINT} />
      <Loaded load={load}>
        {isKnown ? (
          <DiversificationLevel
            max_level={Number(max_level)}
            current_level={Number(current_level)}
            count={Number(count)}
          />
        ) : (
          <NoDataText short />
        )}
      </Loaded>
    </Block>
  );
}

export const PortfolioDiversificationTab = connectFunctionalComponent(DiversificationTab, options);
