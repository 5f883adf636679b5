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
  dispatch: { saveFailures: countPinFailures, signOut: redirectToLogin },
} satisfies ConnectOptions;

type VerifyPinProps = {
  label?: string;
  onSuccess: () => void;
};

function Verification({
  pinCode,
  saveFailures,
  signOut,
  label,
  onSuccess,
}: VerifyPinProps & BoundProps<typeof options>) {
  const [known, setKnown] = useState(pinCode);
  if (pinCode?.code && pinCode !== known) {
    setKnown(pinCode);
  }
  // The last known PIN is kept, because the record is emptied while the window still closes. The pad would otherwise
  // appear anew, and ask for the owner's face or finger again.
  if (!known?.code) {
    return null;
  }
  return (
    <PinCode
      label={label}
      initialFailures={known.failures}
      validateCode={(code) => code === known.code}
      onFailure={saveFailures}
      onSuccess={() => {
        if (known.failures > 0) {
          saveFailures(0);
        }
        onSuccess();
      }}
      onLocked={signOut}
    />
  );
}

/**
 * Asks for the account's PIN. Wrong entries are counted until a right one, also after a restart of the app. Too many of
 * them sign the investor out.
 */
export const VerifyPin = connectFunctionalComponent(Verification, options);
