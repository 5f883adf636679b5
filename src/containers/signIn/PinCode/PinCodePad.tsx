import { useRef } from 'react';
import { View } from 'react-native';

import { DeleteIcon, FaceIdIcon, TouchIdIcon } from '#/components/icons/Icons';
import { useComputerKeys } from '#/platform/computerKeys';
import { COLOR_ADDITIONAL_BLUE_ACCENT, COLOR_ERROR } from '#/theme';

import { PinCodeButton } from './PinCodeButton';
import { styleBuilder } from './styles';

export type PinCodePadProps = {
  /** Shows the key that takes back the last digit. */
  canDelete: boolean;
  /** Shows the key that asks for the owner's face or finger. */
  enableExtraButton: boolean;
  extraButtonType: 'faceId' | 'touchId';
  onExtraButtonPressed: () => void;
  onDigit: (digit: string) => void;
  onDelete: () => void;
};

const DIGITS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
];

export function PinCodePad({
  canDelete,
  enableExtraButton,
  extraButtonType,
  onExtraButtonPressed,
  onDigit,
  onDelete,
}: PinCodePadProps) {
  const styles = styleBuilder.use();
  const pad = useRef<View>(null);

  useComputerKeys(pad, (key) => {
    if (/^\d$/.test(key)) {
      onDigit(key);
    } else if (key === 'Backspace') {
      onDelete();
    }
  });

  return (
    <View ref={pad}>
      {DIGITS.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((digit) => (
            <PinCodeButton key={digit} value={digit} onPress={onDigit} />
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
        <PinCodeButton value="0" onPress={onDigit} />
        <PinCodeButton
          value=""
          icon={DeleteIcon}
          title="Стереть"
          color={COLOR_ERROR}
          hidden={!canDelete}
          onPress={onDelete}
        />
      </View>
    </View>
  );
}
