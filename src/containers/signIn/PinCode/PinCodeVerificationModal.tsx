import { useEffect } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { PIN_CODE_MODAL_ZINDEX } from '#/components/windows/ModalManager/zIndexes';
import { trackModalShown } from '#/navigation/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  closePinCodeDialog,
  pinCodeHandler,
  pinCodeModalHandler,
  successPinCodeDialog,
} from '#/state/pin-code';

import { PinWindow } from './PinWindow';
import { VerifyPin } from './VerifyPin';

const ID = 'pin-code-verification';

const options = {
  selectors: {
    pinCodeOptions: pinCodeHandler.selector,
    pinCodeState: pinCodeModalHandler.selector,
  },
  fetch: { pinCodeOptions: pinCodeHandler },
  fetchWhen: ({ pinCodeState }: { pinCodeState: { isOpen: boolean } }) => pinCodeState.isOpen,
  dispatch: { succeed: successPinCodeDialog, close: closePinCodeDialog },
} satisfies ConnectOptions;

function Window({
  pinCodeOptions,
  pinCodeState: { isOpen, title, cancelText },
  succeed,
  close,
}: BoundProps<typeof options>) {
  const isWanted = isOpen && Boolean(pinCodeOptions?.code);
  const openState = useModalManagerOpenState(ID, isWanted, PIN_CODE_MODAL_ZINDEX);
  useEffect(() => {
    if (openState) {
      trackModalShown(ID);
    }
  }, [openState]);
  return (
    <PinWindow
      isOpen={openState}
      title={title ?? 'Вход в приложение'}
      footer={
        <Button
          type="secondary"
          size="large"
          text={cancelText ?? 'Отмена'}
          onClick={() => close()}
        />
      }
    >
      <VerifyPin onSuccess={() => succeed()} />
    </PinWindow>
  );
}

/** The window that asks for the PIN before the account is shown. */
export const PinCodeVerificationModal = connectFunctionalComponent(Window, options);
