/*
 * Joins the SMS window's state with the saga that clears its error on typing, and gathers the
 * dialog's exports in one place.
 */
import { assembleDuck } from '../framework';

import { onTyping, PREFIX, smsHandler } from './smsState';

export { endSmsDialog, openSmsDialogSaga, SKIP, takeSmsId, type SmsDialogOptions } from './dialog';
export {
  closeSmsDialog,
  confirmSmsDialog,
  form,
  getSmsState,
  PREFIX,
  retrySmsDialog,
  type SmsState,
} from './smsState';
export { useSmsDialog } from './useSmsDialog';

export const { reducer, rootSaga } = assembleDuck(PREFIX, [smsHandler], onTyping);
