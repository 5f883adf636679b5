import { TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';

import { os } from '#/platform/os';

import { CloseButtonStyles } from './CloseButtonStyles';
import { Cross } from './Cross';

export type CloseButtonV2Props = {
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A close button that stands out on a picture or a coloured background. */
export function CloseButtonV2({ onClose, style }: CloseButtonV2Props) {
  const circle = CloseButtonStyles[os()].close_button_iconv2;
  return (
    <TouchableOpacity
      style={[circle, style]}
      onPress={() => onClose?.()}
      hitSlop={10}
      accessibilityRole="button"
      accessibilityLabel="Закрыть"
    >
      <View style={circle}>
        <Cross />
      </View>
    </TouchableOpacity>
  );
}
