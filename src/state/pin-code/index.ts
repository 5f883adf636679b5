import { LOGOUT_ACTION } from '../auth';
import { AUTH_LOGIN } from '../auth_v2';
import { assembleDuck, createType, onEvery, put, type Step } from '../framework';

import {
  allowPinRenewal,
  onPinFailure,
  pinCodeFormHandler,
  pinCodeHandler,
  pinRenewalHandler,
} from './pinCodeHandler';
import { pinCodeModalHandler, pinCodeSetupModalHandler, PREFIX } from './windows';

export {
  allowPinRenewal,
  countPinFailures,
  pinCodeFormHandler,
  pinCodeHandler,
} from './pinCodeHandler';
export { MAX_PIN_ATTEMPTS } from './pinStorage';
export { isPinAsked, pinCodeModalHandler, pinCodeSetupModalHandler, PREFIX } from './windows';

// The answers of the two PIN pages. The task that has opened a page waits for them; none contains the PIN.
export const PINCODE_SUCCESS = createType(PREFIX, 'success');
export const PINCODE_CLOSE = createType(PREFIX, 'close');
export const PINCODE_SETUP_SUCCESS = createType(PREFIX, 'setup_success');
export const PINCODE_SETUP_CLOSE = createType(PREFIX, 'setup_close');

export const successPinCodeDialog = () => ({ type: PINCODE_SUCCESS });
export const closePinCodeDialog = () => ({ type: PINCODE_CLOSE });
export const successSetupPinCodeAction = () => ({ type: PINCODE_SETUP_SUCCESS });
export const closeSetupPinCodeAction = () => ({ type: PINCODE_SETUP_CLOSE });

const closeVerification = () => put(pinCodeModalHandler.update({ isOpen: false }));

/**
 * Clears the PIN from the store and closes its pages after a sign-out. The PIN stays in the phone's secure storage,
 * and is asked for after the next sign-in.
 */
function* forgetSession(): Step {
  yield* put(pinCodeHandler.update());
  yield* closeVerification();
  yield* put(pinCodeSetupModalHandler.update({ isOpen: false }));
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    pinCodeHandler,
    pinCodeFormHandler,
    pinCodeModalHandler,
    pinCodeSetupModalHandler,
    pinRenewalHandler,
  ],
  onPinFailure,
  onEvery(PINCODE_CLOSE, closeVerification),
  onEvery(PINCODE_SUCCESS, closeVerification),
  onEvery(LOGOUT_ACTION, forgetSession),
  onEvery(AUTH_LOGIN, () => allowPinRenewal(true)),
);
