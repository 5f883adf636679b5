/*
 * Mounts the PIN and SMS code windows once the store first asks for them. The selectors turn the
 * state into two flags, useEver stands between each flag and its window, and the window's module
 * is required only while that window renders. The imports in type positions are erased, so they
 * load nothing.
 */
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '../../state/framework';
import { isPinAsked } from '../../state/pin-code';
import { getSmsState } from '../../state/sms';
import { useEver } from '../../utils/useEver';

type SetupModule = typeof import('../PinCode/SetupPinModal');
type VerificationModule = typeof import('../PinCode/PinCodeVerificationModal');
type SmsModule = typeof import('../SmsCode/SmsCodeApproveModal');

const options = {
  selectors: {
    isPinAsked,
    isCodeAsked: (state: StoreState) => getSmsState(state).isOpen === true,
  },
} satisfies ConnectOptions;

/**
 * Called during render, not at the top level, which would evaluate both modules at startup. Later
 * calls get the same modules from the cache, so the component types stay the same and the windows
 * keep their state.
 */
const getPinWindows = () => ({
  ...(require('../PinCode/SetupPinModal') as SetupModule),
  ...(require('../PinCode/PinCodeVerificationModal') as VerificationModule),
});

function PinWindows() {
  const { SetupPinModal, PinCodeVerificationModal } = getPinWindows();
  return (
    <>
      <SetupPinModal />
      <PinCodeVerificationModal />
    </>
  );
}

function SmsWindow() {
  const { SmsCodeApproveModal } = require('../SmsCode/SmsCodeApproveModal') as SmsModule;
  return <SmsCodeApproveModal allowRetry />;
}

function Windows({ isPinAsked: isPin, isCodeAsked }: BoundProps<typeof options>) {
  const hasPinWindows = useEver(isPin);
  const hasSmsWindow = useEver(isCodeAsked);
  return (
    <>
      {hasPinWindows && <PinWindows />}
      {hasSmsWindow && <SmsWindow />}
    </>
  );
}

/** The windows by which investors prove who they are. Each is evaluated when it first opens: many visits need none. */
export const GlobalWindows = connectFunctionalComponent(Windows, options);
