import { apiSBPConfigurationRequest, apiSBPRequest } from '#/api/funds';
import { formatAmountShortText } from '#/utils/format';
import { parseFloatExt, required, requireFloat, requireRange } from '#/utils/validators';

import { getAccountInfo } from '../account';
import { AccountType } from '../account/enums';
import {
  change,
  FORM_CHANGED,
  objectHandler,
  onEvery,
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

function getLimits(state: StoreState) {
  const isRegular = getAccountInfo(state)?.account_type === AccountType.Regular;
  const max = isRegular ? MOST_OF_REGULAR : MOST;
  return { min: LEAST, max, valueFormatter: formatAmountShortText };
}

/** Requests a top-up by the faster-payments system. No money moves before the investor pays in their bank's app. */
export const sbpPaymentFormHandler = simpleFormHandler(PREFIX, 'sbp_payment', apiSBPRequest, {
  validation: { v2: { amount: [required(), requireFloat(), requireRange(getLimits)] } },
  // Without both addresses the investor can't pay, and would see nothing at all.
  apiStatusValidor: ({ status, data }) => status === 'OK' && Boolean(data?.image_url && data.url),
  apiConvertValues: ({ amount }: { amount: number | string }) => ({
    amount: parseFloatExt(amount),
  }),
  // Whoever has left, or has corrected the amount meanwhile, wouldn't expect this code to open.
  moveOn: ({ data }, { amount }): Step<boolean> =>
    change((state) =>
      amount === getAmount(state)
        ? sbpPaymentHandler.update({ amount, image_url: data?.image_url, url: data?.url })
        : undefined,
    ),
  // Nothing has happened that an investor would have to know elsewhere.
  title: null,
  echo: true,
});

/** The amount in the field, as it would be sent. */
const getAmount = (state: StoreState): number =>
  parseFloatExt(sbpPaymentFormHandler.formValues(state)?.amount);

/** Closes a QR code as soon as another amount is in the field, which may also come from another screen. */
export const closeOutdatedCode = onEvery(FORM_CHANGED, ({ form }: { form?: string }) =>
  change((state) => {
    const { amount } = sbpPaymentHandler.selector(state);
    const isOutdated = amount !== undefined && amount !== getAmount(state);
    return form === sbpPaymentFormHandler.formName && isOutdated
      ? sbpPaymentHandler.update()
      : undefined;
  }),
);
