import {
  apiCancelSaleRequest,
  apiPostExchangeRequestsCancel,
  type OrderSelection,
  type OrderSide,
} from '#/api/marketExchange';
import { changeIds, type Ticks } from '#/utils/selection';

import { accountHandler } from '../account';
import {
  addToastSuccess,
  call,
  change,
  modalFormHandler,
  objectHandler,
  onEvery,
  put,
  select,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';
import { updateUntilLoaded } from '../framework/form/formUpdates';
import { BATCH_SALE_ENDED, portfolioContractsHandler } from '../portfolio';

import { expireMarkets, marketOf } from './depthOfMarket';
import { myRequestsHandler, PREFIX, requestsHandlerV2 } from './lists';

type Selection = OrderSelection & { viewMode: 'view' | 'select' };

/** Which of their own orders the investor has chosen to cancel. With `inverse`, these are all but `selected_ids`. */
export const exchangeMyRequestsStateHandler = objectHandler(
  PREFIX,
  'my_requests_state',
  (): Selection => ({ viewMode: 'view', selected_ids: [], inverse: false }),
);

const { selector: getSelection, update } = exchangeMyRequestsStateHandler;

/** Begins to choose orders, or ends that and forgets the chosen ones. */
export const switchModeHandler = simpleSagaHandler(
  PREFIX,
  'my_requests_mode_switch',
  ({ value: { mode } }: { value: { mode: Selection['viewMode'] } }) =>
    put(mode === 'view' ? update() : update({ viewMode: 'select' })),
);

export const checkAllHandler = simpleSagaHandler(PREFIX, 'my_requests_check_all', () =>
  put(update({ inverse: true, selected_ids: [] })),
);

export const uncheckAllHandler = simpleSagaHandler(PREFIX, 'my_requests_uncheck_all', () =>
  put(update({ inverse: false, selected_ids: [] })),
);

export const checkHandler = simpleSagaHandler(
  PREFIX,
  'my_requests_check',
  ({ value }: { value: Ticks<{ id: number }> }) =>
    change((state) => {
      const { selected_ids: ids, inverse } = getSelection(state);
      return update({ selected_ids: changeIds({ ids, inverse }, value, ({ id }) => id) });
    }),
);

/** What a cancelled order gives back: contracts, or the money that was kept for them. */
const GIVEN_BACK = [
  myRequestsHandler,
  portfolioContractsHandler,
  requestsHandlerV2,
  accountHandler,
];

function* cancelSelected() {
  const { selected_ids, inverse } = yield* select(getSelection);
  try {
    return yield* call(apiPostExchangeRequestsCancel, { selected_ids, inverse });
  } finally {
    yield* expireMarkets();
  }
}

/** Cancels all chosen orders. */
export const exchangeMyRequestsCancelModalFormHandler = modalFormHandler(
  PREFIX,
  'my_requests_cancel_form',
  cancelSelected,
  {
    *onSuccess(): Step {
      yield* put(addToastSuccess('Выбранные заявки успешно отменены'));
      yield* put(switchModeHandler.action({ mode: 'view' }));
    },
    onSuccessUpdate: GIVEN_BACK,
    // A refusal may mean that somebody has accepted an order meanwhile.
    onFailureUpdate: 'always',
    // The window shows the error, but an investor who has left the tab has no window any more.
    hasErrorToast: (_: unknown, state: StoreState): boolean =>
      exchangeMyRequestsCancelModalFormHandler.isOpen(state) !== true,
  },
);

type Cancelled = { id: number; type?: OrderSide; loan_id?: number };

/** Cancels one order. No window is drawn for it. */
export const cancelExchangeRequestHandler = modalFormHandler(
  PREFIX,
  'cancel-request',
  ({ id }: Cancelled) => apiCancelSaleRequest(id),
  {
    itemOf: ({ id }: Cancelled) => id,
    onSuccess: (_, { id }) => put(addToastSuccess(`Заявка #${id} была отменена.`)),
    onSuccessUpdate: ({ loan_id }) => [...(loan_id ? marketOf(loan_id) : []), ...GIVEN_BACK],
    onFailureUpdate: 'always',
    hasErrorToast: true,
  },
);

/** After a sale from the portfolio, the investor has new orders, and others see new offers. */
export const watchBatchSale = onEvery(BATCH_SALE_ENDED, function* reload(): Step {
  yield* expireMarkets();
  yield* updateUntilLoaded([myRequestsHandler, requestsHandlerV2]);
});
