import { LOGOUT_ACTION } from '../auth';
import { AUTH_LOGIN } from '../auth_v2';
import {
  assembleDuck,
  createType,
  objectHandler,
  onEvery,
  put,
  type Step,
  type StoreState,
} from '../framework';

import {
  allowPinRenewal,
  onPinFailure,
  pinCodeFormHandler,
  pinCodeHandler,
  pinRenewalHandler,
  PREFIX,
} from './pinCodeHandler';

export {
  allowPinRenewal,
  countPinFailures,
  pinCodeFormHandler,
  pinCodeHandler,
  PREFIX,
} from './pinCodeHandler';
export { MAX_PIN_ATTEMPTS } from './pinStorage';

/** The window that asks for the PIN. */
export const pinCodeModalHandler = objectHandler(
  PREFIX,
  'modal',
  (): { isOpen: boolean; title?: string; cancelText?: string } => ({ isOpen: false }),
);

/** The window in which a PIN is chosen. */
export const pinCodeSetupModalHandler = objectHandler(PREFIX, 'setup_modal', () => ({
  isOpen: false,
}));

/** Nobody sees anything of the account, and nothing else is to be done. */
export const isPinAsked = (state: StoreState) =>
  pinCodeModalHandler.selector(state).isOpen || pinCodeSetupModalHandler.selector(state).isOpen;

// How the windows answer. Whoever opened one waits for its next answer; none carries what was entered.
export const PINCODE_SUCCESS = createType(PREFIX, 'success');
export const PINCODE_CLOSE = createType(PREFIX, 'close');
export const PINCODE_SETUP_SUCCESS = createType(PREFIX, 'setup_success');
export const PINCODE_SETUP_CLOSE = createType(PREFIX, 'setup_close');

export const successPinCodeDialog = () => ({ type: PINCODE_SUCCESS });
export const closePinCodeDialog = () => ({ type: PINCODE_CLOSE });
export const successSetupPinCodeAction = () => ({ type: PINCODE_SETUP_SUCCESS });
export const closeSetupPinCodeAction = () => ({ type: PINCODE_SETUP_CLOSE });

const closeVerification = () => put(pinCodeModalHandler.update({ isOpen: false }));

/** The stored PIN stays: it is asked for again after the next sign-in. */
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
