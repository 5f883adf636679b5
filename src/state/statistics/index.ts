import {
  apiGetPlatformsHistoryStatsV1,
  apiGetPlatformsStatisticsV1,
  apiGetStatisticsV1,
  apiGetTolvaroPortfolioChart,
  apiGetTolvaroPortfolioRiskDistribution,
  apiGetTolvaroPortfolioVintageNpl,
  apiGetTolvaroPortfolioYearVintageNpl,
  DateModeType,
  type TolvaroVintageNplType,
} from '#/api/analyticsPlatform';

import {
  assembleDuck,
  collectionApiHandler,
  simpleApiHandler,
  simpleChartApiHandler,
} from '../framework';

import { indexHandlers, PREFIX } from './indices';

export * from './indices';

/** Headline figures about the whole platform. */
export const publicStatisticsHandler = simpleApiHandler(PREFIX, 'tolvaro', apiGetStatisticsV1);

/** What several lending platforms have lent in the last month, and in each month before. */
export const publicPlatformStatisticsHandler = simpleApiHandler(
  PREFIX,
  'platforms',
  apiGetPlatformsStatisticsV1,
);
export const publicPlatformStatisticsHistoryHandler = simpleApiHandler(
  PREFIX,
  'platforms_history',
  apiGetPlatformsHistoryStatsV1,
);

/** What has become of all loans, by the days on which they were issued. */
export const statisticsLoanDatePortfolioChartHandler = simpleChartApiHandler(
  PREFIX,
  'tolvaro_portfolio',
  (size) => apiGetTolvaroPortfolioChart(size, DateModeType.LOAN),
);
/** The same by the days on which something last happened to them. */
export const statisticsEventDatePortfolioChartHandler = simpleChartApiHandler(
  PREFIX,
  'tolvaro_portfolio_by_event',
  (size) => apiGetTolvaroPortfolioChart(size, DateModeType.EVENT),
);

export const statisticsTolvaroRiskDistributionHandler = simpleApiHandler(
  PREFIX,
  'tolvaro_risk_distribution',
  apiGetTolvaroPortfolioRiskDistribution,
);

/** Which part of the loans of each month has been lost, by the state from which on a loan counts as lost. */
export const statisticsTolvaroVintageNplHandler = collectionApiHandler(
  PREFIX,
  'tolvaro_vintage_chart',
  (type: TolvaroVintageNplType) => apiGetTolvaroPortfolioVintageNpl(type),
);
/** Which part of the loans of each year has gone into default. */
export const statisticsTolvaroYearVintageNplHandler = simpleApiHandler(
  PREFIX,
  'tolvaro_year_vintage_chart',
  apiGetTolvaroPortfolioYearVintageNpl,
);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  publicStatisticsHandler,
  publicPlatformStatisticsHandler,
  publicPlatformStatisticsHistoryHandler,
  statisticsLoanDatePortfolioChartHandler,
  statisticsEventDatePortfolioChartHandler,
  statisticsTolvaroRiskDistributionHandler,
  statisticsTolvaroVintageNplHandler,
  statisticsTolvaroYearVintageNplHandler,
  ...indexHandlers,
]);
