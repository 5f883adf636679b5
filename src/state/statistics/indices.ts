import {
  apiGetCbondIndicesChart,
  apiGetCbondRuHighYieldIndicesChart,
  apiGetImoexIndicesChart,
  apiGetMcftrIndicesChart,
  apiGetTolvaroPublicIndicesChart,
} from '#/api/analyticsCharts';

import { alignWithChart, chartsRefreshHandler, simpleChartApiHandler } from '../framework';

export const PREFIX = 'statistics';

/** The yield of the investors who choose loans by themselves. */
export const statisticsTolvaroIndicesManualHandler = simpleChartApiHandler(
  PREFIX,
  'chart_indices_tolvaro_manual',
  (size) => apiGetTolvaroPublicIndicesChart(size, 'manual'),
);

/** The platform's index: the yield of all its investors, also of those without autoinvest. */
export const statisticsTolvaroIndicesAutoInvestHandler = simpleChartApiHandler(
  PREFIX,
  'chart_indices_tolvaro_autoinvest',
  (size) => apiGetTolvaroPublicIndicesChart(size, 'all'),
);

/** Requests a market index from the day on which the platform's index begins. If that is empty, for the whole period. */
export const syncedWithTolvaroChart = (
  size: number | undefined,
  request: typeof apiGetImoexIndicesChart,
) =>
  alignWithChart(statisticsTolvaroIndicesAutoInvestHandler, size, (days = size) => request(days));

const marketIndex = <Name extends string>(name: Name, request: typeof apiGetImoexIndicesChart) =>
  simpleChartApiHandler(PREFIX, name, (size) => syncedWithTolvaroChart(size, request));

export const statisticsIndicesImoexChartHandler = marketIndex(
  'chart_indices_imoex',
  apiGetImoexIndicesChart,
);
export const statisticsIndicesMcftrChartHandler = marketIndex(
  'chart_indices_mcftr',
  apiGetMcftrIndicesChart,
);
export const statisticsIndicesCbondChartHandler = marketIndex(
  'chart_indices_cbond',
  apiGetCbondIndicesChart,
);
export const statisticsIndicesCbondHighChartHandler = marketIndex(
  'chart_indices_cbond_ru_high',
  apiGetCbondRuHighYieldIndicesChart,
);

/** The indices that are shown together. The platform's own one comes first, because the others wait for it. */
const SHOWN_INDICES = [
  statisticsTolvaroIndicesAutoInvestHandler,
  statisticsIndicesImoexChartHandler,
  statisticsIndicesMcftrChartHandler,
  statisticsIndicesCbondChartHandler,
  statisticsIndicesCbondHighChartHandler,
];

const refreshHandler = chartsRefreshHandler(PREFIX, SHOWN_INDICES);

export const statisticsIndicesIsFetching = refreshHandler.isFetching;

/** Loads the platform's index and the market indices again. */
export const statisticsIndicesFetchUpdate = refreshHandler.action;

export const indexHandlers = [
  ...SHOWN_INDICES,
  statisticsTolvaroIndicesManualHandler,
  refreshHandler,
];
