import { CounterInputComponent } from '#/components/numbers/CounterInput/CounterInput';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { portfolioSellChangePrice } from '#/state/portfolio';
import { useSalePrice } from '#/state/portfolio/useSalePrice';

type CounterProps = {
  /** Loan and title are left out for the price of all loans that have none of their own. */
  loan_id?: number;
  title?: string;
  valueCenter?: boolean;
  valueBold?: boolean;
};

const options = { dispatch: { changePrice: portfolioSellChangePrice } } satisfies ConnectOptions;

/** Changes the price for a sale in steps of a tenth of a percent. */
export const PortfolioLoanPriceCounter = connectFunctionalComponent(
  ({
    loan_id,
    title,
    valueCenter,
    valueBold,
    changePrice,
  }: CounterProps & BoundProps<typeof options>) => (
    <CounterInputComponent
      name={title ? `Цена, ${title}` : 'Цена остальных'}
      value={useSalePrice(loan_id)}
      min={0.05}
      max={1.8}
      step={0.001}
      valueCenter={valueCenter}
      valueBold={valueBold}
      onChange={(price) => changePrice({ loan_id, price })}
    />
  ),
  options,
);
