import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { Text } from '#/components/text/Text/Text';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { pinCodeFormHandler, pinCodeHandler } from '#/state/pin-code';
import { useAnnouncement } from '#/utils/useAnnouncement';
import { useDataRef } from '#/utils/useDataRef';

import { PinCode } from './PinCode';
import { styleBuilder } from './styles';
import { VerifyPin } from './VerifyPin';

const options = {
  selectors: { pinCode: pinCodeHandler.selector },
  fetch: { pinCode: pinCodeHandler },
  form: pinCodeFormHandler,
} satisfies ConnectOptions;

export type SetupPinProps = {
  onComplete: (code: string) => void;
};

/** After this many repetitions that differ from the new PIN, the investor chooses it anew: it may have a slip in it. */
const MAX_REPETITIONS = 5;

const NOT_SAVED = 'Не удалось сохранить PIN-код';
const ADVICE =
  'Если это повторяется, перезапустите телефон. Если не поможет, установите приложение заново.';

function SaveFailure({ isBusy, onRetry }: { isBusy?: boolean; onRetry: () => void }) {
  const styles = styleBuilder.use();
  useAnnouncement(`${NOT_SAVED}. ${ADVICE}`);
  return (
    <View style={[styles.pad, styles.failure]}>
      <View style={styles.failureTexts} role="alert">
        <Text style={styles.label}>{NOT_SAVED}</Text>
        <Text style={styles.label}>{ADVICE}</Text>
      </View>
      <Button text="Повторить" loading={isBusy} onClick={onRetry} />
    </View>
  );
}

type SetupStep = 'loading' | 'verify' | 'first' | 'confirm';

function Setup({
  pinCode,
  formError,
  formBusy,
  customSubmit,
  ...props
}: SetupPinProps & BoundProps<typeof options>) {
  const latest = useDataRef(props);
  const [step, setStep] = useState<SetupStep>('loading');
  const [chosen, setChosen] = useState('');
  const [saving, setSaving] = useState<'not begun' | 'begun' | 'failed' | 'done'>('not begun');
  // If the phone can't read the stored PIN, there still is one. Nobody may set a new one without entering it.
  const stored = pinCode?.isUnreadable ? undefined : pinCode?.code;
  // Once a new PIN is being saved, it is loaded, too. The pad must not ask for it while the window still closes.
  const isChosen = saving !== 'not begun';
  useEffect(() => {
    if (stored !== undefined && !isChosen) {
      // eslint-disable-next-line react/set-state-in-effect -- if another PIN is stored, the steps begin again
      setStep(stored ? 'verify' : 'first');
    }
  }, [stored, isChosen]);

  if (isChosen && saving !== 'done' && stored === chosen) {
    setSaving('done');
  } else if (saving === 'begun' && formError) {
    setSaving('failed');
  }
  useEffect(() => {
    if (saving === 'done') {
      latest.current.onComplete(chosen);
    }
  }, [chosen, latest, saving]);

  function save() {
    customSubmit({ code: chosen });
    setSaving((before) => (before === 'failed' ? before : 'begun'));
  }

  if (stored === undefined && !isChosen) {
    return <ThemedActivityIndicator size="large" />;
  }
  if (saving === 'failed') {
    return <SaveFailure isBusy={formBusy} onRetry={save} />;
  }
  switch (step) {
    case 'loading':
      return null;
    case 'verify':
      return <VerifyPin label="Укажите существующий PIN-код" onSuccess={() => setStep('first')} />;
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
        />
      );
    case 'confirm':
      return (
        <PinCode
          key={step}
          label="Подтвердите PIN-код"
          disableDeviceLogin
          maxAttemptsCount={Infinity}
          validateCode={(code) => code === chosen}
          onFailure={(failures) => failures === MAX_REPETITIONS && setStep('first')}
          onSuccess={save}
        />
      );
  }
}

/**
 * Sets the account's PIN on this phone, or changes it: the old one, the new one, and the new one again. It is complete
 * once the phone has stored the new PIN.
 */
export const SetupPin = connectFunctionalComponent(Setup, options);
