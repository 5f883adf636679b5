import {
  apiPortfolioContractDetails,
  apiPortfolioContracts,
  apiPortfolioPublicContractDetails,
} from '#/api/portfolio';

import { collectionApiHandler, listApiHandler } from '../framework';

import { PREFIX } from './prefix';

/** What the investor holds, one loan a row. */
export const portfolioContractsHandler = listApiHandler(
  PREFIX,
  'contracts',
  apiPortfolioContracts,
  undefined,
  undefined,
  undefined,
  { keyOf: ({ id }) => id },
);

export const fetchPortfolioContracts = portfolioContractsHandler.fetch;
export const getPortfolioContracts = portfolioContractsHandler.selector;

/** Payments, documents, debt collection and risk, by the contract's `id`. */
export const portfolioContractsDetailsHandler = collectionApiHandler(
  PREFIX,
  'contracts_details',
  'contract_id',
  apiPortfolioContractDetails,
);

/** The same of contracts on the secondary market. */
export const portfolioPublicContractsDetailsHandler = collectionApiHandler(
  PREFIX,
  'contracts_public_details',
  'public_contract_id',
  apiPortfolioPublicContractDetails,
);
