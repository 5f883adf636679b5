import { contractDetails } from '../contracts';
import { answerList } from '../listing';
import { RATINGS } from '../loans';
import { notFound, ok, route } from '../routing';

const STATUSES = ['default', 'closed', 'delayed', 'waiting', 'active', 'restructured'];

export const portfolioRoutes = [
  route('GET', '/invest/api/portfolio/loans', { private: true }, ({ query, account }) =>
    answerList(account.contracts, query, {
      search: ({ company, loan_name, loan_isin }) => `${company} | ${loan_name} | ${loan_isin}`,
      sort: {
        date: ({ date }) => date,
        next_payment_date: ({ next_payment_date }) => next_payment_date,
        amount: ({ amount }) => amount,
        interest_rate: ({ interest_rate }) => interest_rate,
        rating: ({ rating }) => RATINGS.indexOf(rating),
        status: ({ status, progress }) => STATUSES.indexOf(status) + progress / 2,
      },
      filter: {
        rating: ({ rating }) => rating,
        status: ({ status }) => status,
        allow_sell: ({ status }) => String(status === 'active'),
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
];
