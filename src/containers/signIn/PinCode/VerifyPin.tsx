import { useState } from 'react';

import {
  connectFunctionalComponent,
  redirectToLogin,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { countPinFailures, pinCodeHandler } from '#/state/pin-code';

import { PinCode } from './PinCode';

const options = {
  selectors: { pinCode: pinCodeHandler.selector },
  fetch: { pinCode: pinCodeHandler },
  dispatch: { countPinFailures, redirectToLogin },
} satisfies ConnectOptions;

type VerifyPinProps = {
  label?: string;
  onSuccess: () => void;
  /** Signs the investor out unless given. */
  onLocked?: () => void;
};

function Verification({
  pinCode,
  countPinFailures: count,
  redirectToLogin: signOut,
  label,
  onSuccess,
  onLocked = signOut,
}: VerifyPinProps & BoundProps<typeof options>) {
  const [known, setKnown] = useState(pinCode);
  if (pinCode?.code && pinCode !== known) {
    setKnown(pinCode);
  }
  // The record is emptied while the window still closes: a pad that came anew would ask for the face once more.
  if (!known?.code) {
    return null;
  }
  return (
    <PinCode
      label={label}
      initialFailures={known.failures}
      validateCode={(code) => code === known.code}
      onFailure={count}
      onSuccess={() => {
        if (known.failures > 0) {
          count(0);
        }
        onSuccess();
      }}
      onLocked={onLocked}
    />
  );
}

/** Asks for the account's PIN. Wrong entries count until a right one; after the last there is only the full sign-in. */
export const VerifyPin = connectFunctionalComponent(Verification, options);
