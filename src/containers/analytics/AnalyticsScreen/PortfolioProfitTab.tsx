import { useState, type ReactNode } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { NoDataText } from '#/components/charts/NoDataText/NoDataText';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  accountHandler,
  notificationsPreviewHandler,
  notificationsV2Handler,
} from '#/state/account';
import { CurrencyType } from '#/state/currency';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  portfolioEurIndicesTolvaroChartHandler,
  portfolioIndicesFetchUpdate,
  portfolioIndicesIsFetching,
  portfolioUsdIndicesTolvaroChartHandler,
} from '#/state/portfolio';
import { daysSince, type DateSeriesPoint } from '#/utils/dateSeries';
import { formatPercent } from '#/utils/format';

import { CurrencyChartHeader } from './CurrencyChartHeader';
import { INDEX_CHARTS } from './indexCharts';

const HINT =
  'Динамика вашей фактической доходности, всех инвесторов платформы, индексов МосБиржи нетто (IMOEX) / брутто (MTFX), корпоративных облигаций (IFX) и высокодоходных корпоративных облигаций (HY)   ';

/**
 * True if nothing has happened to the account so far. The home screen may already know of a first top-up that has come
 * after the events were loaded here.
 */
const isNewInvestor = (state: StoreState) =>
  notificationsPreviewHandler.isLoaded(state) &&
  notificationsPreviewHandler.selector(state).length === 0 &&
  notificationsV2Handler.selector(state).length === 0;

const eventsOptions = {
  selectors: { hasEvents: notificationsPreviewHandler.ready, isNew: isNewInvestor },
  fetch: { events: notificationsPreviewHandler },
  // A list would otherwise go on with its next page at each visit.
  fetchWhen: ({ hasEvents }: { hasEvents?: boolean }) => !hasEvents,
} satisfies ConnectOptions;

type EventsProps = BoundProps<typeof eventsOptions> & { children: ReactNode };

/** Draws a chart, unless the investor is new. If that can't be found out, there is the chart. */
const UnlessNew = connectFunctionalComponent(
  ({ isNew, children }: EventsProps) => (isNew ? <NoDataText noPadding /> : children),
  eventsOptions,
);

const options = {
  selectors: {
    account: accountHandler.selector,
    hasEvents: notificationsPreviewHandler.ready,
    isNew: isNewInvestor,
    isFetching_rub: portfolioIndicesIsFetching,
    isFetching_eur: portfolioEurIndicesTolvaroChartHandler.isFetching,
    isFetching_usd: portfolioUsdIndicesTolvaroChartHandler.isFetching,
  },
  dispatch: {
    refresh_rub: portfolioIndicesFetchUpdate,
    refresh_eur: portfolioEurIndicesTolvaroChartHandler.fetchUpdate,
    refresh_usd: portfolioUsdIndicesTolvaroChartHandler.fetchUpdate,
    fetchEvents: notificationsPreviewHandler.fetchUpdate,
  },
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** Up to this many days after the first investment, there is only one period to show. */
const FIRST_DAYS = 30;

/** The yield of the investor's money, compared with that of other investors and of the market. */
function ProfitTab({ account, setRefreshControl, ...props }: Props) {
  const [currency, setCurrency] = useState(CurrencyType.RUB);
  const [shown, setShown] = useState<readonly DateSeriesPoint[]>();
  const { Chart, ownId } = INDEX_CHARTS[currency];

  useTabRefresh(setRefreshControl, props[`isFetching_${currency}`] === true, () => {
    props[`refresh_${currency}`]();
    // This loads the account only if it is missing.
    props.fetch_account();
    if (!props.hasEvents || props.isNew) {
      props.fetchEvents();
    }
  });

  const { summary } = account ?? {};
  const inCurrency = currency === CurrencyType.RUB ? summary : summary?.[currency];
  const yieldRate = shown?.at(-1)?.[ownId] || inCurrency?.yield_rate;
  return (
    <Block noMargin noDelimiter noPadding>
      <CurrencyChartHeader
        title="Доходность"
        hint={HINT}
        value={formatPercent(yieldRate)}
        currency={currency}
        onCurrencyChanged={setCurrency}
      />
      <UnlessNew>
        <Chart
          chartKey="yield"
          hideSizeSwitcher={daysSince(summary?.start_date ?? '') <= FIRST_DAYS}
          onShown={setShown}
        />
      </UnlessNew>
    </Block>
  );
}

export const PortfolioProfitTab = connectFunctionalComponent(ProfitTab, options);
