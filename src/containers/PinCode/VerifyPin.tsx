/*
 * Compares each entry with the stored code on the device and passes the outcome on: a failure to
 * the stored count, a success to the caller, a lock to the login redirect.
 */
import {
  connectFunctionalComponent,
  redirectToLogin,
  type BoundProps,
  type ConnectOptions,
} from '../../state/framework';
import { countPinFailures, pinCodeHandler } from '../../state/pin-code';

import { PinCode } from './PinCode';

const options = {
  selectors: { pinCode: pinCodeHandler.selector },
  fetch: { pinCode: pinCodeHandler },
  dispatch: { countPinFailures, redirectToLogin },
} satisfies ConnectOptions;

type VerifyPinProps = { onSuccess: () => void };

function Verification({
  pinCode,
  fetchingReady,
  countPinFailures: count,
  redirectToLogin: lock,
  onSuccess,
}: VerifyPinProps & BoundProps<typeof options>) {
  // An account without a code gets nothing drawn, and onSuccess isn't called for it either.
  if (!fetchingReady || !pinCode?.code) {
    return null;
  }
  return (
    <PinCode
      initialFailures={pinCode.failures}
      validateCode={(code) => code === pinCode.code}
      onFailure={count}
      onSuccess={() => {
        // The count is cleared before the caller hears of the success, and only if there is
        // something to clear.
        if (pinCode.failures > 0) {
          count(0);
        }
        onSuccess();
      }}
      onLocked={lock}
    />
  );
}

/** Asks for the account's PIN. Wrong entries count until a right one; after the last there is only the full sign-in. */
export const VerifyPin = connectFunctionalComponent(Verification, options);
