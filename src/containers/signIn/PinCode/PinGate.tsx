import { useEffect } from 'react';

import { holdBackButton } from '#/platform/backButton';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { pinCodeModalHandler } from '#/state/pin-code';

import { PinCodeVerificationModal } from './PinCodeVerificationModal';
import { SetupPinModal } from './SetupPinModal';

const options = {
  selectors: { hasPin: (state: StoreState) => pinCodeModalHandler.selector(state).isOpen },
} satisfies ConnectOptions;

function Gate({ hasPin }: BoundProps<typeof options>) {
  useEffect(holdBackButton, []);
  return hasPin ? <PinCodeVerificationModal /> : <SetupPinModal />;
}

/**
 * Stands in the place of all screens while `state/app` waits for the PIN, or for a new one. It is no window, although
 * its parts are named so: an iPhone refuses to open a window while one of its own sheets is open, and the investor may
 * have left the app with such a sheet.
 */
export const PinGate = connectFunctionalComponent(Gate, options);
