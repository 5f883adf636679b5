import { settings } from '#/settings';

import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import type {
  PortfolioContract,
  PortfolioContractDetails,
  PortfolioPublicContractDetails,
} from './portfolioContract';
import type { SmsId } from './signIn';

/** The address of a document with all contracts of the investor. */
export const apiExportContractsUrl = `${settings.platformAddress}/invest/api/portfolio/contracts/export`;

const LIST = '/portfolio/loans';

/** Loads one page of the investor's contracts. */
export const apiPortfolioContracts = (query?: { resolveUrl(path: string): string }) =>
  apiGetRequest<ApiResponse<readonly PortfolioContract[]> & { total?: number }>(
    query ? query.resolveUrl(LIST) : LIST,
  );

const CONTRACT_DETAILS = {
  'data?': {
    'events?': [{ 'files?': [{}] }],
    'schedule?': [{}],
    'files?': [{}],
    'rating?': {},
  },
} as const;

export const apiPortfolioContractDetails = (contract_id: number) =>
  apiGetRequest<ApiResponse<PortfolioContractDetails>>(
    useRouteTemplate('/portfolio/loans/{contract_id}/details', { contract_id }),
    { shape: CONTRACT_DETAILS },
  );

/** Loads the details of any contract that is for sale, whoever owns it. */
export const apiPortfolioPublicContractDetails = (contract_id: number) =>
  apiGetRequest<ApiResponse<PortfolioPublicContractDetails>>(
    useRouteTemplate('/portfolio/contracts/{contract_id}/public_details', { contract_id }),
    { shape: CONTRACT_DETAILS },
  );

export type RestructRefusal = {
  /** In spite of its name, this is the id of the event that announced the new terms. */
  loan_id: number | string;
  /** Proves that the investor has confirmed the refusal with a code. */
  sms_id?: SmsId;
};

/** Refuses the new terms of a restructured loan. */
export const apiPostPortfolioCancelRestruct = (values: RestructRefusal) =>
  apiPostRequest<ApiResponse>(
    useRouteTemplate('/portfolio/loans/{loan_id}/cancel_restruct', { loan_id: values.loan_id }),
    values,
  );
