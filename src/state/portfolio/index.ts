import {
  apiGetPortfolioDistributionContracts,
  apiGetPortfolioDistributionOverview,
  apiPortfolioAnalytics,
} from '#/api/analytics';
import {
  apiPortfolioContractDetails,
  apiPortfolioPublicContractDetails,
  apiPostPortfolioCancelRestruct,
  type RestructRefusal,
} from '#/api/portfolio';
import { isInFront, navigateBackFrom } from '#/navigation/navigate';

import {
  accountHandler,
  getPersonalSharedSettings,
  notificationsDetailsHandler,
  notificationsV2Handler,
  savePersonalSettings,
} from '../account';
import {
  addToastSuccess,
  assembleDuck,
  collectionApiHandler,
  modalFormHandler,
  put,
  select,
  simpleApiHandler,
  type Step,
  type StoreState,
} from '../framework';
import { useSmsDialog } from '../sms';

import { chartHandlers, PREFIX } from './charts';
import { portfolioContractsHandler } from './contracts';
import { indexHandlers } from './indices';
import { sellingHandlers } from './selling';

export * from './charts';
export * from './contracts';
export * from './indices';
export {
  filterForMode,
  getSalePrice,
  portfolioSellChangePrice,
  portfolioSellCheck,
  portfolioSellCheckAll,
  portfolioSellStateHandler,
  portfolioSellUnCheckAll,
} from './saleChoice';
export {
  BATCH_SALE_ENDED,
  getPreviewedSale,
  isSaleKnown,
  portfolioContractsBatchSellHandler,
  portfolioContractsBatchSellPreviewHandler,
  portfolioSwitchSellMode,
  renewSalePreview,
} from './selling';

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

/** What each borrower owes to the investor. */
export const portfolioContractsDistributionHandler = simpleApiHandler(
  PREFIX,
  'contracts_distribution',
  apiGetPortfolioDistributionContracts,
);

/** How evenly the money is spread over borrowers. */
export const portfolioDistributionOverviewHandler = simpleApiHandler(
  PREFIX,
  'distribution_overview',
  apiGetPortfolioDistributionOverview,
);

const NONE: readonly string[] = [];

/** The ids of the events whose restructuring this investor has declined, as the phone remembers them. */
export const getDeclinedRestructurings = (state: StoreState) =>
  getPersonalSharedSettings(state).declined_restructurings ?? NONE;

/** The number of declined restructurings that the phone remembers. Each can be declined for a few days only. */
const REMEMBERED = 20;

function* rememberDeclined(eventId: RestructRefusal['loan_id']): Step {
  const known = yield* select(getDeclinedRestructurings);
  yield* savePersonalSettings({
    declined_restructurings: [...known, String(eventId)].slice(-REMEMBERED),
  });
}

const DECLINED = 'Отказ от реструктуризации успешно произведён';

/** Says that a restructuring is declined, and of which loan if the investor is about to decline another one. */
function* tellDeclined(eventId: RestructRefusal['loan_id']): Step {
  const details = yield* select(notificationsDetailsHandler.selector);
  const name = isInFront('cancel-restruct') && details[eventId]?.loan?.loan_name;
  yield* put(addToastSuccess(name ? `${DECLINED}: ${name}` : DECLINED));
}

const confirmBySms = useSmsDialog('notifications-details-cancel-restruct');

/** Refuses the new terms of a restructured loan. The platform then leaves it to the investor to collect the debt. */
export const cancelRestructFormHandler = modalFormHandler(
  PREFIX,
  'notifications_details_cancel_restruct_form',
  apiPostPortfolioCancelRestruct,
  {
    itemOf: ({ loan_id }: RestructRefusal) => loan_id,
    onBeforeSubmit: (values: RestructRefusal) => confirmBySms(values),
    *onSuccess(_, { loan_id }): Step {
      yield* rememberDeclined(loan_id);
      navigateBackFrom('cancel-restruct', { loan_id });
      yield* tellDeclined(loan_id);
    },
    // The debt is a loss from now on, in the balance as well as in the list of events.
    onSuccessUpdate: [accountHandler, notificationsV2Handler, portfolioContractsHandler],
    onFailureUpdate: 'afterLostAnswer',
    echo: true,
  },
);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  portfolioContractsHandler,
  portfolioContractsDetailsHandler,
  portfolioPublicContractsDetailsHandler,
  cancelRestructFormHandler,
  portfolioAnalyticsHandler,
  portfolioContractsDistributionHandler,
  portfolioDistributionOverviewHandler,
  ...sellingHandlers,
  ...chartHandlers,
  ...indexHandlers,
]);
