import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { os } from '#/platform/os';

import { CloseButtonStyles } from '../CloseButtonV2/CloseButtonStyles';
import { Cross } from '../CloseButtonV2/Cross';

export type CloseButtonProps = {
  didClosed?: () => void;
  noMargin?: boolean;
};

export function CloseButton({ didClosed, noMargin }: CloseButtonProps) {
  const circle = CloseButtonStyles[os()].close_button_icon;
  return (
    <TouchableOpacity
      style={[circle, !noMargin && styles.below]}
      onPress={didClosed}
      hitSlop={10}
      accessibilityRole="button"
      accessibilityLabel="Закрыть"
    >
      {os() === 'ios' ? (
        <View style={circle}>
          <Cross />
        </View>
      ) : (
        <Cross />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ below: { marginTop: 15 } });
