import { apiAcquiringRequest } from '#/api/funds';
import { openPaymentLink } from '#/platform/openAddress';
import { navigate } from '#/routing/navigate';
import { required, requireFloat, requireRange } from '#/utils/validators';

import { objectHandler, simpleFormHandler } from '../framework';

import { PREFIX } from './sbpPayment';

function redirectToAcquiringUrlSaga({ data }: { data?: { url?: string } }) {
  if (data?.url) {
    openPaymentLink(data.url);
  }
  navigate('home');
}

/** Tops up by a bank card. No screen offers this at present. */
export const paymentHandler = simpleFormHandler(PREFIX, 'payment', apiAcquiringRequest, {
  validation: {
    v2: { amount: [required(), requireFloat(), requireRange({ min: 0.01, max: 100_000 })] },
  },
  moveOn: redirectToAcquiringUrlSaga,
  title: null,
  echo: true,
});

/** The chosen way to pay, for a screen that offers several. */
export const paymentTabsHandler = objectHandler(PREFIX, 'payment_type', () => ({}));

export const getPaymentTab = paymentTabsHandler.selector;
