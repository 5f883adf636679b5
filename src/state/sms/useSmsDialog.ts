import type { SmsAction, SmsId } from '#/api/signIn';

import type { Step } from '../framework';

import { openSmsDialogSaga, SKIP, type SmsDialogOptions } from './dialog';

/**
 * Makes an `onBeforeSubmit` step that has the submit confirmed by SMS. It returns the values with the code's id, the
 * values alone if no code is needed, or undefined if the investor has given up. Despite its name, this isn't a hook.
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
