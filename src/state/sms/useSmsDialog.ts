import type { SmsAction, SmsId } from '#/api/signIn';

import type { Step } from '../framework';

import { openSmsDialogSaga, SKIP, type SmsDialogOptions } from './dialog';

/**
 * Makes the step of a submit that has the platform's code confirmed: it gives the values with the code's id, or as they
 * were when no code is needed, or nothing when the investor has given up. Not a hook, in spite of its name.
 */
export const useSmsDialog = (action: SmsAction, options?: SmsDialogOptions) =>
  function* confirmBySms<Values extends object>(
    values: Values,
  ): Step<(Values & { sms_id?: SmsId }) | undefined> {
    if ((values as { sms_id?: SmsId } | undefined)?.sms_id) {
      return values;
    }
    const proof = yield* openSmsDialogSaga(values, action, options);
    if (proof === SKIP) {
      return values;
    }
    return proof === undefined ? undefined : { ...values, sms_id: proof };
  };
