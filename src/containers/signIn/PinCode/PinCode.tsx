import { useEffect, useState } from 'react';
import { AccessibilityInfo, View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { playHaptic } from '#/platform/haptics';
import {
  disableAuthRevalidation,
  getLastLocalAuthRequestTime,
  updateLocalAuthRequestTime,
} from '#/state/app';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { MAX_PIN_ATTEMPTS } from '#/state/pin-code';
import { useDataRef } from '#/utils/useDataRef';

import { PinCodePad } from './PinCodePad';
import { PinDots } from './PinDots';
import { MAX_PAD_FONT_SCALE, styleBuilder } from './styles';
import { useBiometrics } from './useBiometrics';

const options = {
  selectors: { lastLocalAuthRequestTime: getLastLocalAuthRequestTime },
  dispatch: { disableAuthRevalidation, updateLocalAuthRequestTime },
} satisfies ConnectOptions;

export type PinCodeProps = {
  /** Digits of a whole code. */
  size?: number;
  label?: string;
  /** Wrong entries that lock the pad for good. */
  maxAttemptsCount?: number;
  /** Wrong entries made before this pad came. */
  initialFailures?: number;
  /** Only the code counts, not the owner's face or finger. */
  disableDeviceLogin?: boolean;
  validateCode: (code: string) => boolean;
  /** Told the number of wrong entries so far. */
  onFailure?: (failures: number) => void;
  onSuccess: (code: string) => void;
  onLocked: () => void;
};

/** The pad first draws how the entry ended. */
const SUCCESS_PAUSE = 120;
const LOCK_PAUSE = 121;

/** Stands for a code that nobody had to enter. */
const BIOMETRIC_CODE = '----';

const WRONG = 'Неверный PIN-код';
const LOCKED = 'Заблокировано';

function warningFor(attemptsLeft: number): string | undefined {
  if (attemptsLeft === 1) {
    return 'При следующей ошибке вам будет необходимо авторизоваться заново.';
  }
  return attemptsLeft === 2 ? 'Осталось попыток: 2' : undefined;
}

function Pad({
  size = 4,
  label = 'Введите PIN-код',
  maxAttemptsCount = MAX_PIN_ATTEMPTS,
  initialFailures = 0,
  disableDeviceLogin = false,
  lastLocalAuthRequestTime,
  ...props
}: PinCodeProps & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const latest = useDataRef(props);
  const [failures, setFailures] = useState(initialFailures);
  const [code, setCode] = useState('');
  const [isAccepted, setAccepted] = useState(false);
  const [error, setError] = useState('');
  const isLocked = failures >= maxAttemptsCount;

  function accept(accepted: string) {
    playHaptic('success');
    setTimeout(() => latest.current.onSuccess(accepted), SUCCESS_PAUSE);
  }

  const biometrics = useBiometrics({
    isOff: disableDeviceLogin || isLocked,
    lastRequestTime: lastLocalAuthRequestTime,
    noteRequest: props.updateLocalAuthRequestTime,
    disableAuthRevalidation: props.disableAuthRevalidation,
    onSuccess() {
      setCode(BIOMETRIC_CODE);
      setAccepted(true);
      accept(BIOMETRIC_CODE);
    },
  });

  function refuse() {
    const count = failures + 1;
    playHaptic('error');
    setError(WRONG);
    setCode('');
    setFailures(count);
    props.onFailure?.(count);
    const outcome =
      count < maxAttemptsCount ? [WRONG, warningFor(maxAttemptsCount - count)] : [LOCKED];
    // Phones read out no alert by itself; browsers do.
    AccessibilityInfo.announceForAccessibility(outcome.filter(Boolean).join('. '));
  }

  function enter(entered: string) {
    setAccepted(false);
    setCode(entered);
    setError('');
    if (entered.length === size) {
      if (props.validateCode(entered)) {
        accept(entered);
      } else {
        refuse();
      }
    }
  }

  useEffect(() => {
    if (isLocked) {
      setTimeout(() => latest.current.onLocked(), LOCK_PAUSE);
    }
  }, [isLocked, latest]);

  if (isLocked) {
    return (
      <View style={styles.pad}>
        <Text style={styles.locked}>{LOCKED}</Text>
      </View>
    );
  }
  const warning = warningFor(maxAttemptsCount - failures);
  return (
    <View style={styles.pad}>
      <Text style={styles.label} maxFontSizeMultiplier={MAX_PAD_FONT_SCALE}>
        {label}
      </Text>
      <PinDots
        length={code.length}
        requiredLength={size}
        error={error !== ''}
        success={isAccepted}
      />
      <PinCodePad
        size={size}
        code={code}
        enableExtraButton={biometrics.kind !== undefined}
        extraButtonType={biometrics.kind === 'face' ? 'faceId' : 'touchId'}
        onExtraButtonPressed={biometrics.unlock}
        onChange={enter}
      />
      <View style={styles.messages} accessibilityRole="alert">
        {error !== '' && (
          <Text style={styles.message} maxFontSizeMultiplier={MAX_PAD_FONT_SCALE}>
            {error}
          </Text>
        )}
        {warning !== undefined && (
          <Text style={styles.message} maxFontSizeMultiplier={MAX_PAD_FONT_SCALE}>
            {warning}
          </Text>
        )}
      </View>
    </View>
  );
}

/** Asks for a code, digit by digit, and counts the wrong ones. */
export const PinCode = connectFunctionalComponent(Pad, options);
