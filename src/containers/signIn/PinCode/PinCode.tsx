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
import { useAnnouncement } from '#/utils/useAnnouncement';
import { useDataRef } from '#/utils/useDataRef';
import { useLatestValue } from '#/utils/useLatestValue';

import { PinCodePad } from './PinCodePad';
import { describeEntry, PinDots } from './PinDots';
import { MAX_PAD_FONT_SCALE, styleBuilder } from './styles';
import { useBiometrics } from './useBiometrics';

const options = {
  selectors: { lastRequestTime: getLastLocalAuthRequestTime },
  dispatch: { disableAuthRevalidation, noteRequest: updateLocalAuthRequestTime },
} satisfies ConnectOptions;

export type PinCodeProps = {
  /** How many digits the code has. */
  size?: number;
  label?: string;
  /** How many wrong entries lock the pad. `Infinity` allows any number, and the pad then warns of nothing. */
  maxAttemptsCount?: number;
  /** How many wrong entries were made before this pad appeared. */
  initialFailures?: number;
  /** The investor must enter the code: face and fingerprint aren't accepted. */
  disableDeviceLogin?: boolean;
  validateCode: (code: string) => boolean;
  /** Gets the number of wrong entries so far. */
  onFailure?: (failures: number) => void;
  onSuccess: (code: string) => void;
  onLocked?: () => void;
};

/** Milliseconds in which the pad shows the result of an entry, before it calls `onSuccess` or `onLocked`. */
const SUCCESS_PAUSE = 120;
const LOCK_PAUSE = 121;

/** What the pad gives in place of a code when the investor was recognised by face or finger. */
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
  lastRequestTime,
  ...props
}: PinCodeProps & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const latest = useDataRef(props);
  useAnnouncement(label);
  const [entry, setEntry] = useState({ code: '', failures: initialFailures });
  const { getLatest, report } = useLatestValue(entry, setEntry);
  const [isAccepted, setAccepted] = useState(false);
  const [error, setError] = useState('');
  const { code, failures } = entry;
  const isLocked = failures >= maxAttemptsCount;

  function accept(accepted: string) {
    playHaptic('success');
    setTimeout(() => latest.current.onSuccess(accepted), SUCCESS_PAUSE);
  }

  const biometrics = useBiometrics({
    isOff: disableDeviceLogin || isLocked,
    lastRequestTime,
    noteRequest: props.noteRequest,
    disableAuthRevalidation: props.disableAuthRevalidation,
    onSuccess() {
      report({ ...getLatest(), code: BIOMETRIC_CODE });
      setAccepted(true);
      accept(BIOMETRIC_CODE);
    },
  });

  function refuse() {
    const count = getLatest().failures + 1;
    playHaptic('error');
    setError(WRONG);
    report({ code: '', failures: count });
    props.onFailure?.(count);
    const outcome =
      count < maxAttemptsCount ? [WRONG, warningFor(maxAttemptsCount - count)] : [LOCKED];
    // Screen readers on phones don't read out an alert by themselves. Those in browsers do.
    AccessibilityInfo.announceForAccessibility(outcome.filter(Boolean).join('. '));
  }

  function enter(entered: string) {
    setAccepted(false);
    report({ ...getLatest(), code: entered });
    setError('');
    AccessibilityInfo.announceForAccessibility(describeEntry(entered.length, size));
    if (entered.length === size) {
      if (props.validateCode(entered)) {
        accept(entered);
      } else {
        refuse();
      }
    }
  }

  function addDigit(digit: string) {
    const now = getLatest();
    if (now.code.length < size && now.failures < maxAttemptsCount) {
      playHaptic('touch');
      enter(now.code + digit);
    }
  }

  function deleteDigit() {
    const now = getLatest();
    playHaptic(now.code ? 'touch' : 'warning');
    if (now.code) {
      enter(now.code.slice(0, -1));
    }
  }

  useEffect(() => {
    if (isLocked) {
      setTimeout(() => latest.current.onLocked?.(), LOCK_PAUSE);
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
        canDelete={code !== ''}
        enableExtraButton={biometrics.kind !== undefined}
        extraButtonType={biometrics.kind === 'face' ? 'faceId' : 'touchId'}
        onExtraButtonPressed={biometrics.unlock}
        onDigit={addDigit}
        onDelete={deleteDigit}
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

/** A pad for entering a PIN, which counts the wrong entries and locks after too many. */
export const PinCode = connectFunctionalComponent(Pad, options);
