import { assembleDuck, modalHandler, onEvery, put, type Step } from '../framework';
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
  ],
  onEvery(paymentAutoAddFundsInstructionModalHandler.CLOSE, addFundsInstructionClosedSaga),
  closeOutdatedCode,
);
