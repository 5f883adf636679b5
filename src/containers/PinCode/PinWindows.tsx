/*
 * Holds back both PIN windows until the state says that either is open, then keeps the two mounted
 * for good.
 */
import { useState } from 'react';

import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '../../state/framework';
import { pinCodeModalHandler, pinCodeSetupModalHandler } from '../../state/pin-code';

type SetupModule = typeof import('./SetupPinModal');
type VerificationModule = typeof import('./PinCodeVerificationModal');

const options = {
  selectors: {
    verification: pinCodeModalHandler.selector,
    setup: pinCodeSetupModalHandler.selector,
  },
} satisfies ConnectOptions;

function Windows({ verification, setup }: BoundProps<typeof options>) {
  const isOpen = verification.isOpen || setup.isOpen;
  const [wasOpen, setWasOpen] = useState(isOpen);
  // Setting state during a render makes React start this one over at once; the check of wasOpen
  // keeps that from looping. Nothing sets the flag back, so closing a window doesn't unmount it.
  if (isOpen && !wasOpen) {
    setWasOpen(true);
  }
  if (!wasOpen) {
    return null;
  }
  // Only reached after an opening, which is what puts off evaluating these modules.
  const { SetupPinModal } = require('./SetupPinModal') as SetupModule;
  const { PinCodeVerificationModal } = require('./PinCodeVerificationModal') as VerificationModule;
  return (
    <>
      <SetupPinModal />
      <PinCodeVerificationModal />
    </>
  );
}

/** Evaluated when the first of them opens: a visitor who isn't signed in needs neither. */
export const PinWindows = connectFunctionalComponent(Windows, options);
