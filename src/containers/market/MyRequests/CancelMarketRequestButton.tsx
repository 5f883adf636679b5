import type { ExchangeMyRequest } from '#/api/marketExchange';
import { Button } from '#/components/buttons/Button/Button';
import {
  cancelExchangeRequestHandler,
  getCancelledOrders,
  myRequestsHandler,
} from '#/state/exchange';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';

type Cancelled = Pick<ExchangeMyRequest, 'loan_id'> & {
  request_id: number;
  request_type: ExchangeMyRequest['type'];
  /** Set by the list of buttons around this one. */
  block?: boolean;
};

const options = {
  selectors: {
    isAnyCancelled: (state: StoreState) => cancelExchangeRequestHandler.formSubmitting(state),
    isListLoading: myRequestsHandler.isFetching,
    cancelled: getCancelledOrders,
  },
  form: cancelExchangeRequestHandler,
  formItem: ({ request_id }: Cancelled) => request_id,
  includeFormValues: false,
} satisfies ConnectOptions;

function CancelButton(props: Cancelled & BoundProps<typeof options>) {
  const { request_id, request_type, loan_id, block, cancelled } = props;
  const { formBusy, formSubmitting, isAnyCancelled, isListLoading, customSubmit } = props;
  // Once an order is cancelled, it still stands in the list until that has been loaded again.
  const isOld = isListLoading === true || cancelled.includes(request_id);
  return (
    <Button
      outlined
      size="small"
      text="Отменить"
      block={block}
      loading={formBusy}
      disabled={!formSubmitting && (isAnyCancelled === true || isOld)}
      onClick={() => customSubmit({ id: request_id, type: request_type, loan_id })}
    />
  );
}

/** Cancels one of the investor's orders at once. */
export const CancelMarketRequestButton = connectFunctionalComponent(CancelButton, options);
