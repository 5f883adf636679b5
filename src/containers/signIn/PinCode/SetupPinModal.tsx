import { Button } from '#/components/buttons/Button/Button';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { closeSetupPinCodeAction, successSetupPinCodeAction } from '#/state/pin-code';

import { PinPage } from './PinPage';
import { SetupPin } from './SetupPin';

const options = {
  dispatch: { succeed: successSetupPinCodeAction, close: closeSetupPinCodeAction },
} satisfies ConnectOptions;

const Setup = ({ succeed, close }: BoundProps<typeof options>) => (
  <PinPage footer={<Button type="secondary" text="Отмена" onClick={() => close()} />}>
    <SetupPin onComplete={() => succeed()} />
  </PinPage>
);

/** Lets an investor without a PIN choose one before the account is shown. */
export const SetupPinModal = connectFunctionalComponent(Setup, options);
