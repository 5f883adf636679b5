import { PinCodeVerificationModal } from '#/containers/signIn/PinCode/PinCodeVerificationModal';
import { SetupPinModal } from '#/containers/signIn/PinCode/SetupPinModal';
import { SmsCodeApproveModal } from '#/containers/signIn/SmsCode/SmsCodeApproveModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import { isPinAsked } from '#/state/pin-code';
import { getSmsState } from '#/state/sms';
import { useEver } from '#/utils/useEver';

const options = {
  selectors: {
    isPinWindowOpen: isPinAsked,
    isSmsWindowOpen: (state: StoreState) => getSmsState(state).isOpen === true,
  },
} satisfies ConnectOptions;

function Windows({ isPinWindowOpen, isSmsWindowOpen }: BoundProps<typeof options>) {
  const hasPinWindows = useEver(isPinWindowOpen);
  const hasSmsWindow = useEver(isSmsWindowOpen);
  return (
    <>
      {hasPinWindows && <SetupPinModal />}
      {hasPinWindows && <PinCodeVerificationModal />}
      {hasSmsWindow && <SmsCodeApproveModal allowRetry />}
    </>
  );
}

/** The windows by which investors prove who they are. Each is loaded when it first opens: many visits need none. */
export const GlobalWindows = connectFunctionalComponent(Windows, options);
