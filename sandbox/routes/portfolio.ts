import { answerList } from '../listing';
import { notFound, ok, route } from '../routing';
import { CONTRACT_SEARCH } from '../world/batchSale';
import { contractDetails, giveUp, makeWhole, NOMINAL } from '../world/contracts';
import { makeDefault } from '../world/eventHistory';
import { EVENT, eventsOf, happen } from '../world/events';
import { taxRateOf } from '../world/identification';
import { RATINGS } from '../world/loans';
import type { Account, World } from '../world/world';

/** The operation that the investor confirms by a code from SMS. */
const REFUSAL = 'notifications-details-cancel-restruct';

/** For how many milliseconds a restructuring can be refused after its announcement. */
const REFUSAL_TIME = 4 * 86_400_000;

/** Finds the contract whose restructuring an event announces, as long as the investor can still refuse it. */
function findRefusable(account: Account, notificationId: string) {
  const claim = eventsOf(account).find(({ id }) => String(id) === notificationId);
  if (claim?.event_type !== EVENT.claim) {
    throw notFound();
  }
  const isOpen = Date.now() - Date.parse(claim.date) < REFUSAL_TIME;
  return account.contracts.find(
    ({ loan_id, status }) => isOpen && loan_id === claim.loan_id && status === 'restructured',
  );
}

/**
 * Finds a contract of any investor. Accounts are searched one by one, because reading one may make 5,000 contracts. The
 * id of a loan stands for all of it.
 */
function findPublic(contractId: string, { accounts, exchange }: World, visitor: Account) {
  const book = exchange.books.get(Number(contractId));
  if (book) {
    return makeWhole(NOMINAL, { ...book.loan, taxRate: taxRateOf(visitor) });
  }
  for (const { contracts } of accounts) {
    const contract = contracts.find(({ id }) => String(id) === contractId);
    if (contract) {
      return contract;
    }
  }
  throw notFound();
}

/** Statuses in the order that the list sorts them. */
const STATUSES =
  'active waiting delayed overdue restructured default closed sold transferred'.split(' ');

export const portfolioRoutes = [
  route('GET', '/invest/api/portfolio/loans', { private: true }, ({ query, account }) =>
    answerList(account.contracts, query, {
      ...CONTRACT_SEARCH,
      sort: {
        date: ({ date }) => date,
        next_payment_date: ({ next_payment_date }) => next_payment_date,
        amount: ({ amount }) => amount,
        interest_rate: ({ interest_rate }) => interest_rate,
        rating: ({ rating }) => RATINGS.indexOf(rating),
        status: ({ status, progress }) => STATUSES.indexOf(status) + progress / 2,
      },
    }),
  ),

  route(
    'GET',
    '/invest/api/portfolio/loans/{contract_id}/details',
    { private: true },
    ({ params, account }) => {
      const contract = account.contracts.find(({ id }) => String(id) === params.contract_id);
      if (!contract) {
        throw notFound();
      }
      return ok(contractDetails(contract));
    },
  ),

  route(
    'GET',
    '/invest/api/portfolio/contracts/{contract_id}/public_details',
    { private: true },
    ({ params, account, world }) =>
      ok(contractDetails(findPublic(params.contract_id, world, account))),
  ),

  // The `loan_id` in this path is the id of an event, in spite of its name.
  route(
    'POST',
    '/invest/api/portfolio/loans/{loan_id}/cancel_restruct',
    { private: true },
    ({ params, account, body, world }) => {
      const contract = findRefusable(account, params.loan_id);
      if (!contract) {
        return { status: 'error', error: 'От этой реструктуризации уже нельзя отказаться' };
      }
      if (!world.takeSmsProof(body.sms_id, REFUSAL, account.info.phone)) {
        return { status: 'error', error: 'Подтвердите отказ кодом из СМС' };
      }
      giveUp(contract);
      happen(account, makeDefault(contract));
      return ok(null);
    },
  ),
];
