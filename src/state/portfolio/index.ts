import { apiPortfolioAnalytics } from '#/api/analytics';
import {
  apiPortfolioContractDetails,
  apiPortfolioContracts,
  apiPortfolioPublicContractDetails,
  apiPostPortfolioCancelRestruct,
  type RestructRefusal,
} from '#/api/portfolio';
import { navigateBack, navigationRef } from '#/navigation/navigate';

import {
  addToastSuccess,
  assembleDuck,
  collectionApiHandler,
  listApiHandler,
  modalFormHandler,
  put,
  simpleApiHandler,
  type Step,
} from '../framework';
import { useSmsDialog } from '../sms';

export const PREFIX = 'portfolio';

/** The investor's portfolio. Each row is a loan that they have a part in. */
export const portfolioContractsHandler = listApiHandler(
  PREFIX,
  'contracts',
  apiPortfolioContracts,
  { keyOf: ({ id }) => id },
);

export const fetchPortfolioContracts = portfolioContractsHandler.fetch;
export const getPortfolioContracts = portfolioContractsHandler.selector;

/** A contract's payments, documents, debt collection and risk, by the contract's `id`. */
export const portfolioContractsDetailsHandler = collectionApiHandler(
  PREFIX,
  'contracts_details',
  apiPortfolioContractDetails,
  { stateKey: 'contract_id' },
);

/** The same details for contracts on the secondary market. */
export const portfolioPublicContractsDetailsHandler = collectionApiHandler(
  PREFIX,
  'contracts_public_details',
  apiPortfolioPublicContractDetails,
  { stateKey: 'public_contract_id' },
);

/** The portfolio as a whole: its risk, its spread and what has become of the money. */
export const portfolioAnalyticsHandler = simpleApiHandler(
  PREFIX,
  'analytics',
  apiPortfolioAnalytics,
);

export const fetchPortfolioAnalytics = portfolioAnalyticsHandler.fetch;
export const getPortfolioAnalytics = portfolioAnalyticsHandler.selector;

const confirmBySms = useSmsDialog('notifications-details-cancel-restruct');

/** Refuses the new terms of a restructured loan. The platform then leaves it to the investor to collect the debt. */
export const cancelRestructFormHandler = modalFormHandler(
  PREFIX,
  'notifications_details_cancel_restruct_form',
  apiPostPortfolioCancelRestruct,
  {
    onBeforeSubmit: (values: RestructRefusal) => confirmBySms(values),
    *onSuccess(): Step {
      // The investor may already be on another screen, and must not be taken away from it.
      if (navigationRef.current?.getCurrentRoute()?.name === 'cancel-restruct') {
        navigateBack();
      }
      yield* put(addToastSuccess('Отказ от реструктуризации успешно произведён'));
    },
    echo: true,
  },
);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  portfolioContractsHandler,
  portfolioContractsDetailsHandler,
  portfolioPublicContractsDetailsHandler,
  cancelRestructFormHandler,
  portfolioAnalyticsHandler,
]);
