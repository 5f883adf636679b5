import { apiPortfolioContracts } from '#/api/portfolio';

import { listApiHandler } from '../framework';

import { PREFIX } from './charts';

/** The investor's portfolio. Each row is a loan that they have a part in. */
export const portfolioContractsHandler = listApiHandler(
  PREFIX,
  'contracts',
  apiPortfolioContracts,
  { keyOf: ({ id }) => id },
);

export const fetchPortfolioContracts = portfolioContractsHandler.fetch;
export const getPortfolioContracts = portfolioContractsHandler.selector;
