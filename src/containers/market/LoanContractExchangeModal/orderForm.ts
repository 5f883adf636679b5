import type { ExchangeLoanOverview } from '#/api/marketExchange';

/** What both order forms and their parts get. */
export type OrderProps = { overview: ExchangeLoanOverview; onCancel: () => void };

export type OrderFormProps = OrderProps & {
  /** Gets the height of the fields and all below them. The keyboard must not hide it. */
  onFieldsHeight: (height: number) => void;
};

/** Tells the binder which preview a form shows. */
export const ofLoan = ({ overview }: Pick<OrderProps, 'overview'>) => overview.loan.loan_id;
