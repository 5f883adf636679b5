import { useEffect } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { trackModalShown } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { closePinCodeDialog, pinCodeModalHandler, successPinCodeDialog } from '#/state/pin-code';

import { PinPage } from './PinPage';
import { VerifyPin } from './VerifyPin';

const options = {
  selectors: { texts: pinCodeModalHandler.selector },
  dispatch: { succeed: successPinCodeDialog, close: closePinCodeDialog },
} satisfies ConnectOptions;

function Verification({
  texts: { title = 'Вход в приложение', cancelText = 'Отмена' },
  succeed,
  close,
}: BoundProps<typeof options>) {
  useEffect(() => trackModalShown('pin-code-verification'), []);
  return (
    <PinPage
      title={title}
      footer={<Button type="secondary" size="large" text={cancelText} onClick={() => close()} />}
    >
      <VerifyPin onSuccess={() => succeed()} />
    </PinPage>
  );
}

/** Asks for the PIN before the account is shown. */
export const PinCodeVerificationModal = connectFunctionalComponent(Verification, options);
