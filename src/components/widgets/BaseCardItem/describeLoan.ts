import { numWordForm } from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

type Named = { loan_name?: string; company?: string };

type Loan = Named & {
  loan_isin?: string;
  rating: string;
  /** In days. */
  term: number;
};

/** The name by which investors know a loan, or that of its company if it has none. */
export const getLoanTitle = ({ loan_name, company }: Named) => loan_name?.toUpperCase() || company;

/**
 * Returns the texts of a loan's card: its title, the lines below that, and what screen readers say in place of these
 * lines, which is the same with its meaning. `rate` is the loan's interest rate as it is to be shown.
 */
export function describeLoan(loan: Loan, rate: string) {
  const { loan_isin, rating, term } = loan;
  const level = RATINGS_MAP[rating];
  const line = [rate, level, term].filter(Boolean).join(' | ');
  const words = [
    loan_isin,
    `ставка ${rate}`,
    level && `рейтинг ${level}`,
    term && `срок ${numWordForm(term, 'day')}`,
  ];
  return {
    title: getLoanTitle(loan),
    subtitle: loan_isin ? `${loan_isin}\n${line}` : line,
    subtitleName: words.filter(Boolean).join(', '),
  };
}
