import { TouchableOpacity } from 'react-native';

import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { ToastType, type Toast } from '#/state/framework/toasts';

import { styles } from './styles';

export type ToastItemProps = Partial<Toast> & { onClick?: (id: string) => void };

export function ToastItem({ id = '', title, type = ToastType.Success, onClick }: ToastItemProps) {
  return (
    <TouchableOpacity
      style={[styles.item, styles[`item__${type}`]]}
      onPress={() => onClick?.(id)}
      hitSlop={4}
      accessibilityRole="alert"
      accessibilityHint="Нажмите, чтобы закрыть"
    >
      <Text style={styles.title}>{title && keepAmounts(title)}</Text>
    </TouchableOpacity>
  );
}
