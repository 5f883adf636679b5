import type { UnknownAction } from 'redux';

import type { ApiResponse } from '#/api/client/request';
import { withDebounce } from '#/api/client/withDebounce';
import {
  apiPreviewLoanBuyRequest,
  apiPreviewLoanSaleRequest,
  type ExchangeOrderPreview,
  type OrderSide,
} from '#/api/marketExchange';
import { isFloatValue, isInteger, parseFloatExt } from '#/utils/validators';

import { accountHandler } from '../account';
import {
  addToastInfo,
  asUnasked,
  call,
  collectionApiHandler,
  FORM_CHANGED,
  isFormValid,
  onEvery,
  put,
  select,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

import { PREFIX } from './lists';
import {
  exchangeLoanBuyHandler,
  exchangeLoanSellHandler,
  isOrderSent,
  salePrice,
  withoutSeparator,
} from './orders';
import { exchangeLoanModalHandler, exchangeLoanModalState } from './orderWindow';

type PreviewAnswer = ApiResponse<ExchangeOrderPreview>;

/** Makes the request of a preview. It is sent once the investor has changed nothing for half a second. */
function previewer<Body>(
  api: (loan_id: number, body: Body) => Promise<PreviewAnswer | undefined>,
  readOrder: (state: StoreState) => Body | undefined,
) {
  const wait = withDebounce(
    async (_: number) => {},
    500,
    (loan_id) => loan_id,
  );
  return function* preview(loan_id: number): Step<PreviewAnswer | undefined> {
    const order = yield* select(readOrder);
    if (!order) {
      return { status: 'OK' };
    }
    yield* call(wait, loan_id);
    // The investor may have closed the window meanwhile.
    if (!(yield* select(exchangeLoanModalHandler.isOpen))) {
      return { status: 'OK' };
    }
    const answer = yield* call(api, loan_id, order);
    // A refusal without a reason, or a success without figures, says no more to the investor than a lost answer.
    const content = answer?.status === 'error' ? answer.error : answer?.data;
    return content ? answer : undefined;
  };
}

const isOrder = (count: unknown, price: unknown) =>
  isInteger(count) && parseFloatExt(count) > 0 && isFloatValue(withoutSeparator(price));

function readPurchase(state: StoreState) {
  const { count = '', max_price } = exchangeLoanBuyHandler.formValues(state) ?? {};
  return isOrder(count, max_price) ? { count, max_price: parseFloatExt(max_price) } : undefined;
}

function readSale(state: StoreState) {
  const { count = '', min_price } = exchangeLoanSellHandler.formValues(state) ?? {};
  return isOrder(count, min_price) ? { count, min_price: salePrice(min_price) } : undefined;
}

/** The order window itself says that a preview has failed. A toast would hide the button that repeats it. */
const SILENT = { errorHandler: { allowFeedback: false } };

/** What the order in the form would do now, by the loan's id. `renewPreview` loads it. */
export const exchangeLoanBuyPreviewHandler = collectionApiHandler(
  PREFIX,
  'exchange_buy_preview',
  previewer(apiPreviewLoanBuyRequest, readPurchase),
  SILENT,
);

export const exchangeLoanSellPreviewHandler = collectionApiHandler(
  PREFIX,
  'exchange_sell_preview',
  previewer(apiPreviewLoanSaleRequest, readSale),
  SILENT,
);

const SIDES = {
  buy: { form: exchangeLoanBuyHandler, preview: exchangeLoanBuyPreviewHandler },
  sell: { form: exchangeLoanSellHandler, preview: exchangeLoanSellPreviewHandler },
};

/**
 * Loads the preview of an order again. The old one is removed first, and answers that are still on their way are
 * ignored: they belong to another count or price.
 */
export function renewPreview(side: OrderSide, loan_id: number): UnknownAction {
  const { reset, fetchUpdate } = SIDES[side].preview;
  return { ...reset(), followedBy: [fetchUpdate(loan_id)] };
}

/** Keeps the preview in step with the fields. The form is already checked when its change gets here. */
function* followForm(side: OrderSide): Step {
  const { form, preview } = SIDES[side];
  const { loan_id = 0 } = yield* select(exchangeLoanModalState.selector);
  if (loan_id > 0) {
    const isValid = yield* select((state) => isFormValid(state, form.formName));
    yield* put(isValid ? renewPreview(side, loan_id) : preview.reset());
  }
}

const watchForm = (side: OrderSide) =>
  onEvery(FORM_CHANGED, function* watch({ form }: { form?: string }): Step {
    if (form === SIDES[side].form.formName) {
      yield* followForm(side);
    }
  });

export const handleExchangeLoanBuyFormChangedSaga = watchForm('buy');
export const handleExchangeLoanSellFormChangedSaga = watchForm('sell');

type Opened = { action: OrderSide; loan_id: number; count?: number; price?: number };

function* openWindow({ value: { action, loan_id, count, price = 1 } }: { value: Opened }): Step {
  if (yield* select(isOrderSent)) {
    yield* put(addToastInfo('Предыдущая заявка ещё отправляется'));
    return;
  }
  yield* put(exchangeLoanSellHandler.formReset());
  yield* put(exchangeLoanBuyHandler.formReset());
  yield* put(exchangeLoanModalState.update({ action, loan_id, count, price }));
  // A count of 0 is left out, so that the form begins with its own one.
  const given = count ? { count } : {};
  yield* put(
    action === 'buy'
      ? exchangeLoanBuyHandler.formChange({ ...given, max_price: price })
      : exchangeLoanSellHandler.formChange({ ...given, min_price: price }),
  );
  yield* put(exchangeLoanModalHandler.open());
  // The window shows how much money is free, and some may have arrived since the account was last loaded.
  yield* put(asUnasked(accountHandler.fetchUpdate()));
}

export const openWindowHandler = simpleSagaHandler(PREFIX, 'exchange_loan_open', openWindow);

/** Opens the window in which the investor places an order. It begins with the count and the price, if they are given. */
export const openExchangeLoanModal = (
  action: OrderSide,
  loan_id: number,
  count?: number,
  price?: number,
) => openWindowHandler.action({ action, loan_id, count, price });
