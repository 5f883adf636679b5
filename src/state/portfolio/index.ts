import {
  apiGetPortfolioDistributionContracts,
  apiGetPortfolioDistributionOverview,
  apiPortfolioAnalytics,
} from '#/api/analytics';
import { NotificationEventType } from '#/api/homeNotificationKinds';
import {
  apiPortfolioContractDetails,
  apiPortfolioPublicContractDetails,
  apiPostPortfolioCancelRestruct,
  type RestructRefusal,
} from '#/api/portfolio';
import { isInFront, navigateBackFrom } from '#/routing/navigate';

import {
  accountHandler,
  getPersonalSharedSettings,
  notificationsDetailsHandler,
  notificationsPreviewHandler,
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

type EventId = RestructRefusal['loan_id'];

/** The number of declined restructurings that the phone remembers. Each can be declined for a few days only. */
const REMEMBERED = 20;

function* rememberDeclined(eventId: EventId): Step {
  const known = yield* select(getDeclinedRestructurings);
  yield* savePersonalSettings({
    declined_restructurings: [...known, String(eventId)].slice(-REMEMBERED),
  });
}

const DECLINED = 'Отказ от реструктуризации успешно произведён';

/** What is known of the event that has announced new terms for a loan. */
function findAnnouncement(eventId: EventId, state: StoreState) {
  const events = [notificationsV2Handler, notificationsPreviewHandler].flatMap((list) =>
    list.selector(list.showLast(state)),
  );
  const details = notificationsDetailsHandler.selector(notificationsDetailsHandler.showLast(state));
  const { loan, date } = details[eventId] ?? {};
  return events.find(({ id }) => String(id) === String(eventId)) ?? { ...loan, date };
}

const nameRestructured = (eventId: EventId, state: StoreState) =>
  findAnnouncement(eventId, state).loan_name;

/**
 * Whether the platform has given up the debt of a loan since it announced new terms, as it does after a refusal. Nobody can
 * filter the list of the latest events, so it has this one if it is there. Returns undefined if the announcement isn't known.
 */
function isDebtLost(eventId: EventId, state: StoreState): boolean | undefined {
  const { loan_id, date } = findAnnouncement(eventId, state);
  return date === undefined
    ? undefined
    : notificationsPreviewHandler
        .selector(state)
        .some(
          (event) =>
            event.event_type === NotificationEventType.CONTRACT_DEFAULT &&
            event.loan_id === loan_id &&
            Date.parse(event.date) > Date.parse(date),
        );
}

/** Says that a restructuring is declined, and of which loan if the investor is about to decline another one. */
function* tellDeclined(eventId: EventId): Step {
  const isOther =
    isInFront('cancel-restruct') && !isInFront('cancel-restruct', { loan_id: eventId });
  const name = isOther && (yield* select((state) => nameRestructured(eventId, state)));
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
      yield* tellDeclined(loan_id);
    },
    moveOn: (_, { loan_id }) => navigateBackFrom('cancel-restruct', { loan_id }),
    settledBy: [accountHandler, notificationsPreviewHandler],
    wasDone: ({ loan_id }, state) => isDebtLost(loan_id, state),
    title: ({ loan_id }, state) =>
      ['Отказ от реструктуризации', nameRestructured(loan_id, state)].filter(Boolean).join(': '),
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
