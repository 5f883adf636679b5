import { TouchableOpacity, View } from 'react-native';

import { os } from '../../platform/os';
import { COLOR_TITLE_ACTIVE } from '../../theme';
import { fixedIcon, line } from '../Icons/drawing';

import { styles } from './styles';

export type CloseButtonProps = {
  didClosed?: () => void;
  noMargin?: boolean;
};

const Cross = fixedIcon(
  { grid: [15, 15], shapes: [line('M3.667 10.906 10.907 3.666M3.667 3.666 10.907 10.906')] },
  COLOR_TITLE_ACTIVE,
);

export function CloseButton({ didClosed, noMargin }: CloseButtonProps) {
  const isIos = os() === 'ios';
  const circle = isIos ? styles.circle__ios : styles.circle__android;
  return (
    <TouchableOpacity
      style={[styles.circle, circle, !noMargin && styles.circle__withMargin]}
      onPress={didClosed}
      hitSlop={10}
      accessibilityRole="button"
      accessibilityLabel="Закрыть"
    >
      {isIos ? (
        <View style={[styles.circle, circle]}>
          <Cross />
        </View>
      ) : (
        <Cross />
      )}
    </TouchableOpacity>
  );
}
