import type { LoanRequest } from '#/api/market';
import { COMPANY_FIELD, RATING_FIELD } from '#/components/lists/CardsList/loanFields';
import type { CardsListField } from '#/utils/cardsList';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';

import { compareContractsByDate } from './compareContractsByDate';

/** The fields by which loan requests are searched, sorted and filtered. */
export const REQUEST_FIELDS: readonly CardsListField<LoanRequest>[] = [
  {
    name: 'collect_time',
    title: 'Дата сбора',
    sort: true,
    sortTitle: 'дате',
    customCompare: compareContractsByDate,
  },
  { name: 'interest_rate', title: 'Ставка', sort: true, sortTitle: 'ставке' },
  {
    ...RATING_FIELD,
    // The best rating has the highest key, so that "desc" puts it first.
    sortKey: (_, { rating }) => -ALL_AVAILABLE_RATINGS.indexOf(rating),
  },
  { name: 'term', title: 'Срок', sort: true, sortTitle: 'сроку' },
  COMPANY_FIELD,
];
