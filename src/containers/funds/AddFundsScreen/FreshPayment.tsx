import { useLayoutEffect, useState, type ReactNode } from 'react';

import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { sbpPaymentFormHandler, sbpPaymentHandler } from '#/state/payment';

const options = {
  dispatch: {
    emptyPayment: () => sbpPaymentHandler.update(),
    giveUpRequest: () => sbpPaymentFormHandler.update(),
  },
} satisfies ConnectOptions;

function Fresh({
  emptyPayment,
  giveUpRequest,
  children,
}: BoundProps<typeof options> & { children: ReactNode }) {
  const [isEmptied, setEmptied] = useState(false);
  useLayoutEffect(() => {
    emptyPayment();
    giveUpRequest();
    // eslint-disable-next-line react/set-state-in-effect -- the old payment must be gone before the children are drawn
    setEmptied(true);
  }, [emptyPayment, giveUpRequest]);
  return isEmptied && children;
}

/**
 * Forgets the payment of an earlier visit before its children are drawn, and also the answer that is still awaited.
 * Otherwise an old QR code would open by itself, and the investor could pay twice.
 */
export const FreshPayment = connectFunctionalComponent(Fresh, options);
