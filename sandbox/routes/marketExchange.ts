import { answerList } from '../listing';
import { route } from '../routing';
import { addDays, loanOfOthers, round, type Loan } from '../world/loans';

/** How many companies have a loan that is for sale. */
const COMPANIES = 144;

/** Makes up what is offered of a loan. */
function describeOffer({ date, ...loan }: Loan) {
  const number = loan.loan_id % 100;
  const min_price = round(0.92 + number / 1000, 4);
  return {
    loan_id: loan.loan_id,
    company: loan.company,
    loan_name: loan.loan_name,
    loan_isin: loan.loan_isin,
    rating: loan.rating,
    term: loan.term,
    ytm: round(loan.interest_rate + 1 - min_price, 4),
    principal_debt: 1000 * (10 + number),
    min_price,
    end_date: addDays(date, loan.term),
    status: loan.status,
    progress: round(number / 100),
    invested_contracts_count: 0,
  };
}

let offers: ReturnType<typeof describeOffer>[] | undefined;

export const marketExchangeRoutes = [
  route('GET', '/invest/api/exchange/loans', { private: true }, ({ query }) => {
    offers ??= Array.from({ length: COMPANIES }, (_, index) =>
      describeOffer(loanOfOthers({ loan_id: 30_001 + index })),
    );
    return answerList(offers, query, {
      search: ({ company, loan_name, loan_isin }) => `${company} | ${loan_name} | ${loan_isin}`,
      sort: {
        principal_debt: (offer) => offer.principal_debt,
        min_price: (offer) => offer.min_price,
        ytm: (offer) => offer.ytm,
        end_date: ({ end_date }) => end_date,
      },
      filter: { rating: ({ rating }) => rating, status: ({ status }) => status },
    });
  }),
];
