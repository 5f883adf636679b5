import { useRef } from 'react';
import { View } from 'react-native';

import { DeleteIcon, FaceIdIcon, TouchIdIcon } from '#/components/icons/Icons';
import { useComputerKeys } from '#/platform/computerKeys';
import { playHaptic } from '#/platform/haptics';
import { COLOR_ADDITIONAL_BLUE_ACCENT, COLOR_ERROR } from '#/theme';

import { PinCodeButton } from './PinCodeButton';
import { styleBuilder } from './styles';

export type PinCodePadProps = {
  /** How many digits the code has. */
  size: number;
  code: string;
  /** Shows the key that asks for the owner's face or finger. */
  enableExtraButton: boolean;
  extraButtonType: 'faceId' | 'touchId';
  onExtraButtonPressed: () => void;
  onChange: (code: string) => void;
};

const DIGITS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
];

export function PinCodePad({
  size,
  code,
  enableExtraButton,
  extraButtonType,
  onExtraButtonPressed,
  onChange,
}: PinCodePadProps) {
  const styles = styleBuilder.use();
  const pad = useRef<View>(null);

  function addDigit(digit: string) {
    if (code.length < size) {
      playHaptic('touch');
      onChange(code + digit);
    }
  }

  function removeDigit() {
    playHaptic(code ? 'touch' : 'warning');
    if (code) {
      onChange(code.slice(0, -1));
    }
  }

  useComputerKeys(pad, (key) => {
    if (/^\d$/.test(key)) {
      addDigit(key);
    } else if (key === 'Backspace') {
      removeDigit();
    }
  });

  return (
    <View ref={pad}>
      {DIGITS.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((digit) => (
            <PinCodeButton key={digit} value={digit} onPress={addDigit} />
          ))}
        </View>
      ))}
      <View style={styles.row}>
        <PinCodeButton
          value=""
          icon={extraButtonType === 'faceId' ? FaceIdIcon : TouchIdIcon}
          title={extraButtonType === 'faceId' ? 'Вход по лицу' : 'Вход по отпечатку пальца'}
          color={COLOR_ADDITIONAL_BLUE_ACCENT}
          hidden={!enableExtraButton}
          disable={!enableExtraButton}
          onPress={onExtraButtonPressed}
        />
        <PinCodeButton value="0" onPress={addDigit} />
        <PinCodeButton
          value=""
          icon={DeleteIcon}
          title="Стереть"
          color={COLOR_ERROR}
          hidden={!code}
          onPress={removeDigit}
        />
      </View>
    </View>
  );
}
