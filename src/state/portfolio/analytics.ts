import { apiPortfolioAnalytics } from '#/api/analytics';

import { simpleApiHandler } from '../framework';

import { PREFIX } from './prefix';

/** The portfolio as a whole: its risk, its spread and what has become of the money. */
export const portfolioAnalyticsHandler = simpleApiHandler(
  PREFIX,
  'analytics',
  apiPortfolioAnalytics,
);

export const fetchPortfolioAnalytics = portfolioAnalyticsHandler.fetch;
export const getPortfolioAnalytics = portfolioAnalyticsHandler.selector;
