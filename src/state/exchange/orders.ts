import {
  apiCreateLoanBuyRequest,
  apiCreateLoanSaleRequest,
  type ExchangeLoan,
  type ExchangeOrderResult,
  type OrderSide,
} from '#/api/marketExchange';
import { isInFront, navigateBack, navigateBackFrom } from '#/routing/navigate';
import { roundToTenths } from '#/utils/fieldConverters/percent';
import { formatPercentExt } from '#/utils/format';
import {
  parseFloatExt,
  required,
  requireFloat,
  requireInteger,
  requireRange,
  type Validator,
} from '#/utils/validators';

import { accountHandler } from '../account';
import {
  addToastSuccess,
  collectionItem,
  put,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

import { exchangeLoansOverviewHandler } from './depthOfMarket';
import { PREFIX } from './lists';
import { describeOutcome, nameLoan, ORDER_POSSIBLY_DONE } from './orderOutcome';
import { exchangeLoanModalHandler } from './orderWindow';

type Typed = number | string;

/** What an order form submits: its two fields, and the loan that the order is for. */
type Order = { loan: ExchangeLoan; contract_debt?: number; count: Typed };
type Purchase = Order & { max_price: Typed };
type Sale = Order & { min_price: Typed };

/** While somebody types "98,5", the text ends in the comma for a moment. That is no mistake yet. */
export const withoutSeparator = (value: unknown) =>
  typeof value === 'string' ? value.replace(/[.,]$/, '') : value;

/** The price at which a sale goes out. The platform takes only tenths of a percent. */
export const salePrice = (min_price: unknown) => roundToTenths(parseFloatExt(min_price));

const inPercent = (share: number) =>
  formatPercentExt(share, { fractionDigits: 1, addSpace: false });

const COUNT = [required(), requireInteger(), requireRange({ min: 1 })];

const checkPriceRange = requireRange({ min: 0.1, max: 1.8, valueFormatter: inPercent });

const PRICE = [required(), requireFloat(), checkPriceRange].map(
  (check): Validator =>
    (value, ...rest) =>
      check(withoutSeparator(value), ...rest),
);

/** Judges the price that the field shows and the order sends: 9,96% is 10,0% there. */
const SALE_PRICE: Validator[] = [
  ...PRICE.slice(0, 2),
  (value, ...rest) => checkPriceRange(salePrice(value), ...rest),
];

const isOrderPage = () => isInFront('market-loan-exchange');

/** Leads the investor back from the loan that they have traded, unless they have gone on to something else. */
function leaveLoan(loan_id: number) {
  if (isOrderPage()) {
    navigateBack();
  } else {
    navigateBackFrom('company', { loan_id });
  }
}

type Done = { side: OrderSide; loan: ExchangeLoan; price: Typed };

function* tellOutcome({ side, loan, price }: Done, result?: ExchangeOrderResult): Step {
  if (result) {
    const order = { side, loan, price: parseFloatExt(price) };
    yield* put(addToastSuccess(describeOutcome(order, result)));
  }
  yield* put(exchangeLoanModalHandler.close());
}

/** What both sides have in common. A sale shows in the investor's contracts, so the money alone doesn't tell of it. */
const ORDER = {
  settledBy: ({ loan }: Order) => [
    accountHandler,
    collectionItem(exchangeLoansOverviewHandler, loan.loan_id),
  ],
  lostText: ORDER_POSSIBLY_DONE,
};

/** Places an order to buy contracts of a loan. */
export const exchangeLoanBuyHandler = simpleFormHandler(
  PREFIX,
  'exchange_buy',
  ({ loan, contract_debt: _, max_price, ...order }: Purchase) =>
    apiCreateLoanBuyRequest(loan.loan_id, { ...order, max_price: parseFloatExt(max_price) }),
  {
    ...ORDER,
    itemOf: ({ loan }: Purchase) => loan.loan_id,
    title: ({ loan }) => `Покупка займа ${nameLoan(loan)}`,
    validation: { v2: { count: COUNT, max_price: PRICE } },
    onSuccess: ({ data }, { loan, max_price }) =>
      tellOutcome({ side: 'buy', loan, price: max_price }, data),
    moveOn: (_, { loan }) => leaveLoan(loan.loan_id),
  },
);

/** Places an order to sell contracts of a loan. */
export const exchangeLoanSellHandler = simpleFormHandler(
  PREFIX,
  'exchange_sell',
  ({ loan, contract_debt: _, min_price, ...order }: Sale) =>
    apiCreateLoanSaleRequest(loan.loan_id, {
      ...order,
      min_price: salePrice(min_price).toFixed(3),
    }),
  {
    ...ORDER,
    itemOf: ({ loan }: Sale) => loan.loan_id,
    title: ({ loan }) => `Продажа займа ${nameLoan(loan)}`,
    validation: { v2: { count: COUNT, min_price: SALE_PRICE } },
    onSuccess: ({ data }, { loan, min_price }) =>
      tellOutcome({ side: 'sell', loan, price: salePrice(min_price) }, data),
    moveOn: (_, { loan }) => leaveLoan(loan.loan_id),
  },
);

/** True while an order is being sent. It can't be taken back then, and no other one can be begun. */
export const isOrderSent = (state: StoreState) =>
  [exchangeLoanBuyHandler, exchangeLoanSellHandler].some(
    ({ formSubmitting }) => formSubmitting(state) === true,
  );
