import { useEffect, useState } from 'react';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { pinCodeFormHandler, pinCodeHandler } from '#/state/pin-code';

import { PinCode } from './PinCode';
import { VerifyPin } from './VerifyPin';

const options = {
  selectors: { pinCode: pinCodeHandler.selector },
  fetch: { pinCode: pinCodeHandler },
  form: pinCodeFormHandler,
} satisfies ConnectOptions;

export type SetupPinProps = {
  onComplete: (code: string) => void;
  onFailed: () => void;
};

type SetupStep = 'loading' | 'verify' | 'first' | 'confirm';

function Setup({
  pinCode,
  customSubmit,
  onComplete,
  onFailed,
}: SetupPinProps & BoundProps<typeof options>) {
  const [step, setStep] = useState<SetupStep>('loading');
  const [chosen, setChosen] = useState('');
  const [isDone, setDone] = useState(false);
  // If the phone can't read the stored PIN, there still is one. Nobody may set a new one without entering it.
  const stored = pinCode?.isUnreadable ? undefined : pinCode?.code;
  useEffect(() => {
    if (stored !== undefined && !isDone) {
      // eslint-disable-next-line react/set-state-in-effect -- if another PIN is stored, the steps begin again
      setStep(stored ? 'verify' : 'first');
    }
  }, [stored, isDone]);

  if (stored === undefined && !isDone) {
    return <ThemedActivityIndicator size="large" />;
  }
  switch (step) {
    case 'loading':
      return null;
    case 'verify':
      return (
        <VerifyPin
          label="Укажите существующий PIN-код"
          onSuccess={() => setStep('first')}
          onLocked={onFailed}
        />
      );
    case 'first':
      return (
        <PinCode
          key={step}
          label="Введите новый PIN-код"
          disableDeviceLogin
          validateCode={() => true}
          onSuccess={(code) => {
            setChosen(code);
            setStep('confirm');
          }}
          onLocked={onFailed}
        />
      );
    case 'confirm':
      return (
        <PinCode
          key={step}
          label="Подтвердите PIN-код"
          disableDeviceLogin
          validateCode={(code) => code === chosen}
          onSuccess={(code) => {
            // After the submit, the new PIN is loaded while the window still closes. Without this flag, the pad would
            // ask for it.
            setDone(true);
            customSubmit({ code });
            onComplete(code);
          }}
          onLocked={onFailed}
        />
      );
  }
}

/** Sets the account's PIN on this phone, or changes it: the old one, the new one, and the new one again. */
export const SetupPin = connectFunctionalComponent(Setup, options);
