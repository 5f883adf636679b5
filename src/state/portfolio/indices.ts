import {
  apiGetCbondIndicesChart,
  apiGetCbondRuHighYieldIndicesChart,
  apiGetImoexIndicesChart,
  apiGetMcftrIndicesChart,
  apiGetTolvaroIndicesChart,
  apiGetTolvaroPublicIndicesChart,
} from '#/api/analyticsCharts';
import { CurrencyType } from '#/api/funds';

import { alignWithChart, chartsRefreshHandler, simpleChartApiHandler } from '../framework';

import { PREFIX } from './charts';

/** The yield of the investor's own portfolio. */
export const portfolioIndicesTolvaroChartHandler = simpleChartApiHandler(
  PREFIX,
  'chart_indices_tolvaro',
  (size) => apiGetTolvaroIndicesChart(size),
);
export const portfolioEurIndicesTolvaroChartHandler = simpleChartApiHandler(
  PREFIX,
  'chart_indices_tolvaro_eur',
  (size) => apiGetTolvaroIndicesChart(size, CurrencyType.EUR),
);
export const portfolioUsdIndicesTolvaroChartHandler = simpleChartApiHandler(
  PREFIX,
  'chart_indices_tolvaro_usd',
  (size) => apiGetTolvaroIndicesChart(size, CurrencyType.USD),
);

type IndexRequest = typeof apiGetImoexIndicesChart;

const NOTHING: Awaited<ReturnType<IndexRequest>> = { status: 'OK', data: [] };

/** Requests an index from the day on which the investor's own one begins. If that is empty, this one is, too. */
export const syncedWithTolvaroChart = (size: number | undefined, request: IndexRequest) =>
  alignWithChart(portfolioIndicesTolvaroChartHandler, size, async (days) =>
    days === undefined ? NOTHING : request(days),
  );

const comparedIndex = <Name extends string>(name: Name, request: IndexRequest) =>
  simpleChartApiHandler(PREFIX, name, (size) => syncedWithTolvaroChart(size, request));

/** The yield of all investors of the platform. */
export const portfolioIndicesPublicTolvaroChartHandler = comparedIndex(
  'chart_indices_tolvaro_public',
  // For 0 days, the platform would give its whole history.
  (days = 0) => apiGetTolvaroPublicIndicesChart(Math.max(days, 1)),
);
export const portfolioIndicesImoexChartHandler = comparedIndex(
  'chart_indices_imoex',
  apiGetImoexIndicesChart,
);
export const portfolioIndicesMcftrChartHandler = comparedIndex(
  'chart_indices_mcftr',
  apiGetMcftrIndicesChart,
);
export const portfolioIndicesCbondChartHandler = comparedIndex(
  'chart_indices_cbond',
  apiGetCbondIndicesChart,
);
export const portfolioIndicesCbondRuHighYieldChartHandler = comparedIndex(
  'chart_indices_cbond_ru_high_yield',
  apiGetCbondRuHighYieldIndicesChart,
);

/** The indices in roubles. The investor's own one comes first, because the others wait for it. */
const ROUBLE_INDICES = [
  portfolioIndicesTolvaroChartHandler,
  portfolioIndicesPublicTolvaroChartHandler,
  portfolioIndicesImoexChartHandler,
  portfolioIndicesMcftrChartHandler,
  portfolioIndicesCbondChartHandler,
  portfolioIndicesCbondRuHighYieldChartHandler,
];

const refreshHandler = chartsRefreshHandler(PREFIX, ROUBLE_INDICES);

export const portfolioIndicesIsFetching = refreshHandler.isFetching;

/** Loads all indices in roubles again. */
export const portfolioIndicesFetchUpdate = refreshHandler.action;

export const indexHandlers = [
  ...ROUBLE_INDICES,
  portfolioEurIndicesTolvaroChartHandler,
  portfolioUsdIndicesTolvaroChartHandler,
  refreshHandler,
];
