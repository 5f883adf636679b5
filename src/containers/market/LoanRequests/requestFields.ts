import type { LoanRequest } from '#/api/market';
import type { CardsListField } from '#/utils/cardsList';
import { ALL_AVAILABLE_RATINGS, RATINGS_MAP } from '#/utils/ratings';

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
    name: 'rating',
    title: 'Рейтинг',
    sort: true,
    sortTitle: 'рейтингу',
    // The best rating has the highest key, so that "desc" puts it first.
    sortKey: (_, { rating }) => -ALL_AVAILABLE_RATINGS.indexOf(rating),
    filterType: 'multi-check',
    filterValues: ALL_AVAILABLE_RATINGS,
    renderFilterItem: (rating) => RATINGS_MAP[String(rating)] ?? '',
  },
  { name: 'term', title: 'Срок', sort: true, sortTitle: 'сроку' },
  {
    name: 'company',
    searchable: true,
    selector: (_, { company, loan_name, loan_isin }) =>
      [company, loan_name, loan_isin].map((part) => part ?? '').join(' | '),
  },
];
