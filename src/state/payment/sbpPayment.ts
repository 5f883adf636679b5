import { apiSBPConfigurationRequest, apiSBPRequest } from '#/api/funds';
import { formatAmountShortText } from '#/utils/format';
import { parseFloatExt, required, requireFloat, requireRange } from '#/utils/validators';

import { getAccountInfo } from '../account';
import { AccountType } from '../account/enums';
import {
  objectHandler,
  put,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

export const PREFIX = 'payment';

/** A requested top-up that the investor can pay now. The record is empty if there is none. */
export type SbpPaymentRecord = {
  /** In roubles, as it was sent. */
  amount?: number;
  /** The QR code for paying with another device. */
  image_url?: string;
  /** The address that opens the bank's app on this phone. */
  url?: string;
};

export const sbpPaymentHandler = objectHandler(PREFIX, 'sbp', (): SbpPaymentRecord => ({}));

/** The amounts that the platform suggests for a top-up. */
export const sbpConfigurationHandler = simpleApiHandler(
  PREFIX,
  'configuration',
  apiSBPConfigurationRequest,
);

const LEAST = 10;
const MOST = 1_000_000;
const MOST_OF_REGULAR = 990_000;

function checkLimits(amount: unknown, state: StoreState) {
  const isRegular = getAccountInfo(state)?.account_type === AccountType.Regular;
  const max = isRegular ? MOST_OF_REGULAR : MOST;
  const limits = { min: LEAST, max, valueFormatter: formatAmountShortText };
  return requireRange(limits)(amount, {});
}

/** Requests a top-up by the faster-payments system. No money moves before the investor pays in their bank's app. */
export const sbpPaymentFormHandler = simpleFormHandler(PREFIX, 'sbp_payment', apiSBPRequest, {
  validation: {
    v2: {
      amount: [required(), requireFloat()],
      extraValidate({ amount }, messages, state) {
        const message = messages.amount ? undefined : checkLimits(amount, state);
        if (message) {
          messages.amount = message;
        }
      },
    },
  },
  // Without both addresses the investor can't pay, and would see nothing at all.
  apiStatusValidor: ({ status, data }) => status === 'OK' && Boolean(data?.image_url && data.url),
  apiConvertValues: ({ amount }: { amount: number | string }) => ({
    amount: parseFloatExt(amount),
  }),
  *onSuccess({ data }, { amount }): Step {
    yield* put(sbpPaymentHandler.update({ amount, image_url: data?.image_url, url: data?.url }));
  },
  echo: true,
});
