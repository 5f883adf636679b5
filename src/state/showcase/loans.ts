import { apiShowcaseLoans } from '#/api/showcase';

import { listApiHandler, simpleApiHandler } from '../framework';

const ADDRESS = '/showcase/loans';

/** All loans at once, for a list that searches and sorts by itself. */
export const allLoansHandler = simpleApiHandler('showcase', 'all_loans', () =>
  apiShowcaseLoans(`${ADDRESS}?limit=5000`),
);

export const loansHandler = listApiHandler(
  'showcase',
  'loans',
  ({ resolveUrl }) => apiShowcaseLoans(resolveUrl(ADDRESS)),
  undefined,
  undefined,
  undefined,
  { keyOf: ({ id }) => id },
);
