import { Button } from '#/components/buttons/Button/Button';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  closeSetupPinCodeAction,
  pinCodeSetupModalHandler,
  successSetupPinCodeAction,
} from '#/state/pin-code';

import { PinWindow } from './PinWindow';
import { SetupPin } from './SetupPin';

const options = {
  selectors: { setupState: pinCodeSetupModalHandler.selector },
  dispatch: { successSetupPinCodeAction, closeSetupPinCodeAction },
} satisfies ConnectOptions;

function Window({
  setupState: { isOpen },
  successSetupPinCodeAction: succeed,
  closeSetupPinCodeAction: close,
}: BoundProps<typeof options>) {
  return (
    <PinWindow
      isOpen={isOpen}
      footer={<Button type="secondary" text="Отмена" onClick={() => close()} />}
    >
      <SetupPin onComplete={() => succeed()} onFailed={() => close()} />
    </PinWindow>
  );
}

/** An account without a PIN on this phone gets one before anything of it is shown. Whoever opened the window closes it. */
export const SetupPinModal = connectFunctionalComponent(Window, options);
