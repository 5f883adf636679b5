import type { CardsListField } from '#/utils/cardsList';
import { ALL_AVAILABLE_RATINGS, RATINGS_MAP } from '#/utils/ratings';

type Loan = { company?: string; loan_name?: string; loan_isin?: string };

/** Finds a loan by its name or ISIN, too. */
export const COMPANY_FIELD = {
  name: 'company',
  title: 'Компания',
  searchable: true,
  selector: (_: unknown, { company, loan_name, loan_isin }: Loan) =>
    [company, loan_name, loan_isin].map((part) => part ?? '').join(' | '),
} satisfies CardsListField<Loan>;

/** The rating of a loan, as the number that investors see. */
export const RATING_FIELD = {
  name: 'rating',
  title: 'Рейтинг',
  sort: true,
  sortTitle: 'рейтингу',
  filterType: 'multi-check',
  filterValues: ALL_AVAILABLE_RATINGS,
  renderFilterItem: (rating) => RATINGS_MAP[String(rating)] ?? '',
} satisfies CardsListField;
