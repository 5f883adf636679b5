import { assembleDuck } from '../framework';

import { portfolioAnalyticsHandler } from './analytics';
import { cancelRestructFormHandler } from './cancelRestruct';
import {
  portfolioContractsDetailsHandler,
  portfolioContractsHandler,
  portfolioPublicContractsDetailsHandler,
} from './contracts';
import { PREFIX } from './prefix';

export {
  fetchPortfolioAnalytics,
  getPortfolioAnalytics,
  portfolioAnalyticsHandler,
} from './analytics';
export { cancelRestructFormHandler } from './cancelRestruct';
export {
  fetchPortfolioContracts,
  getPortfolioContracts,
  portfolioContractsDetailsHandler,
  portfolioContractsHandler,
  portfolioPublicContractsDetailsHandler,
} from './contracts';
export { PREFIX } from './prefix';

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  portfolioContractsHandler,
  portfolioContractsDetailsHandler,
  portfolioPublicContractsDetailsHandler,
  cancelRestructFormHandler,
  portfolioAnalyticsHandler,
]);
