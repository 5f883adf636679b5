import { useState, type ReactNode } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { pinCodeHandler } from '#/state/pin-code';

import { PinWindow } from './PinWindow';
import { SetupPin } from './SetupPin';

const options = {
  selectors: { pinCode: pinCodeHandler.selector },
  fetch: { pinCode: pinCodeHandler },
} satisfies ConnectOptions;

export type SetupPinButtonProps = {
  /** Draws the control that opens the window; a plain button unless given. */
  button?: (open: () => void) => ReactNode;
};

function Opener({ pinCode, button }: SetupPinButtonProps & BoundProps<typeof options>) {
  const [isOpen, setOpen] = useState(false);
  const open = () => setOpen(true);
  const close = () => setOpen(false);
  return (
    <>
      {button ? (
        button(open)
      ) : (
        <Button text={pinCode?.code ? 'Настроить PIN-код' : 'Установить PIN-код'} onClick={open} />
      )}
      <PinWindow isOpen={isOpen} footer={<Button type="secondary" text="Отмена" onClick={close} />}>
        <SetupPin onComplete={close} />
      </PinWindow>
    </>
  );
}

/** Lets a signed-in investor choose another PIN. */
export const SetupPinButton = connectFunctionalComponent(Opener, options);
