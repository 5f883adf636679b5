import { accountHandler, notificationsV2Handler } from '../account';
import { accountCashbackHandler } from '../account_cashback';
import {
  assembleDuck,
  modalHandler,
  onEvery,
  put,
  simpleSagaHandler,
  type Step,
} from '../framework';
import { updateUntilLoaded } from '../framework/form/formUpdates';
import { onboardingMarkAsCompleteFormHandler, OnboardingStepKey } from '../onboarding';

import { paymentHandler, paymentTabsHandler } from './cardPayment';
import { downloadQrCodeModalHandler, downloadQrCodeSagaHandler } from './qrCode';
import {
  closeOutdatedCode,
  PREFIX,
  sbpConfigurationHandler,
  sbpPaymentFormHandler,
  sbpPaymentHandler,
} from './sbpPayment';

export { getPaymentTab, paymentHandler, paymentTabsHandler } from './cardPayment';
export { downloadQrCode, downloadQrCodeModalHandler, downloadQrCodeSagaHandler } from './qrCode';
export {
  PREFIX,
  sbpConfigurationHandler,
  sbpPaymentFormHandler,
  sbpPaymentHandler,
  type SbpPaymentRecord,
} from './sbpPayment';

/** The window that explains how a bank tops up the account regularly. */
export const paymentAutoAddFundsInstructionModalHandler = modalHandler(
  PREFIX,
  'auto_add_funds_instruction',
);

/** Once closed, the window no longer opens by itself. */
function* addFundsInstructionClosedSaga(): Step {
  const keys = [OnboardingStepKey.AutoAddFundsInstruction];
  yield* put(onboardingMarkAsCompleteFormHandler.submit({ keys }));
}

const CHANGED_BY_TOP_UP = [accountHandler, notificationsV2Handler, accountCashbackHandler];

const renewHandler = simpleSagaHandler(PREFIX, 'renew_after_top_up', () =>
  updateUntilLoaded(CHANGED_BY_TOP_UP),
);

/** Loads what a top-up changes. Dispatched when the investor may have paid in the bank's app. */
export const renewAfterTopUp = renewHandler.action;

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    paymentHandler,
    paymentTabsHandler,
    sbpPaymentFormHandler,
    sbpPaymentHandler,
    downloadQrCodeModalHandler,
    paymentAutoAddFundsInstructionModalHandler,
    sbpConfigurationHandler,
    downloadQrCodeSagaHandler,
    renewHandler,
  ],
  onEvery(paymentAutoAddFundsInstructionModalHandler.CLOSE, addFundsInstructionClosedSaga),
  closeOutdatedCode,
);
