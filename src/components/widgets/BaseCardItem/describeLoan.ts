import { numWordForm } from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

type Loan = {
  loan_isin?: string;
  rating: string;
  /** In days. */
  term: number;
};

/**
 * Returns the lines below a loan's name on its card, and what screen readers say in their place: the same with its
 * meaning. `rate` is the loan's interest rate as it is to be shown.
 */
export function describeLoan({ loan_isin, rating, term }: Loan, rate: string) {
  const level = RATINGS_MAP[rating];
  const line = [rate, level, term].filter(Boolean).join(' | ');
  const words = [
    loan_isin,
    `ставка ${rate}`,
    level && `рейтинг ${level}`,
    term && `срок ${numWordForm(term, 'day')}`,
  ];
  return {
    subtitle: loan_isin ? `${loan_isin}\n${line}` : line,
    subtitleName: words.filter(Boolean).join(', '),
  };
}
