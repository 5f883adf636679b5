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
  dispatch: { succeed: successSetupPinCodeAction, close: closeSetupPinCodeAction },
} satisfies ConnectOptions;

function Window({ setupState: { isOpen }, succeed, close }: BoundProps<typeof options>) {
  return (
    <PinWindow
      isOpen={isOpen}
      footer={<Button type="secondary" text="Отмена" onClick={() => close()} />}
    >
      <SetupPin onComplete={() => succeed()} />
    </PinWindow>
  );
}

/**
 * The window in which an investor without a PIN chooses one before the account is shown. It reports the result to
 * `state/app`, which opens and closes it.
 */
export const SetupPinModal = connectFunctionalComponent(Window, options);
