import {
  apiCancelSaleRequest,
  apiPostExchangeRequestsCancel,
  type ExchangeMyRequest,
  type OrderSelection,
} from '#/api/marketExchange';
import { changeIds, hasSelected, withoutThose, type Ticks } from '#/utils/selection';

import { accountHandler } from '../account';
import {
  addToastSuccess,
  change,
  modalFormHandler,
  objectHandler,
  put,
  select,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

import { myRequestsHandler, PREFIX } from './lists';
import { ORDER_POSSIBLY_DONE } from './orderOutcome';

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

/** What both cancellations have in common. A cancelled order is gone, and the money that was kept for it is free. */
const CANCELLATION = {
  settledBy: [myRequestsHandler, accountHandler],
  lostText: ORDER_POSSIBLY_DONE,
};

/** Takes cancelled orders out of the choice, and ends that if nothing else was chosen. */
const forgetCancelled = (cancelled: OrderSelection) =>
  change((state) => {
    const { selected_ids: ids, inverse } = getSelection(state);
    const left = withoutThose({ ids, inverse }, { ...cancelled, ids: cancelled.selected_ids });
    return hasSelected({ ids, inverse }) && !hasSelected(left)
      ? update()
      : update({ selected_ids: left.ids, inverse: left.inverse });
  });

/** Cancels all orders that are chosen at the press. */
export const exchangeMyRequestsCancelModalFormHandler = modalFormHandler(
  PREFIX,
  'my_requests_cancel_form',
  apiPostExchangeRequestsCancel,
  {
    apiConvertValues: (_: object): Step<OrderSelection> =>
      select((state) => {
        const { selected_ids, inverse } = getSelection(state);
        return { selected_ids, inverse };
      }),
    *onSuccess(_, cancelled, isThere): Step {
      yield* put(addToastSuccess('Выбранные заявки успешно отменены'));
      if (!isThere) {
        yield* forgetCancelled(cancelled);
      }
    },
    moveOn: () => put(switchModeHandler.action({ mode: 'view' })),
    ...CANCELLATION,
    title: 'Отмена заявок',
  },
);

const NO_IDS: readonly number[] = [];

/** The single orders that have been cancelled. They stand in the list until that has been loaded again, which may fail. */
export const cancelledOrdersHandler = objectHandler(PREFIX, 'cancelled_orders', () => ({
  ids: NO_IDS,
}));

export const getCancelledOrders = (state: StoreState) => cancelledOrdersHandler.selector(state).ids;

function* tellCancelled(id: number): Step {
  yield* change((state) =>
    cancelledOrdersHandler.update({ ids: [...getCancelledOrders(state), id] }),
  );
  yield* put(addToastSuccess(`Заявка #${id} была отменена.`));
}

type Cancelled = { id: number; type?: ExchangeMyRequest['type']; loan_id?: number };

/** Cancels one order. No window is drawn for it. */
export const cancelExchangeRequestHandler = modalFormHandler(
  PREFIX,
  'cancel-request',
  ({ id }: Cancelled) => apiCancelSaleRequest(id),
  {
    itemOf: ({ id }: Cancelled) => id,
    onSuccess: (_, { id }) => tellCancelled(id),
    ...CANCELLATION,
    hasErrorToast: true,
    title: ({ id }) => `Отмена заявки #${id}`,
  },
);
