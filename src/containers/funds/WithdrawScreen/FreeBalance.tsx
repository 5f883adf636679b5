import { Pressable, View } from 'react-native';

import { EditIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { formatAmountText } from '#/utils/format';

import { styleBuilder } from './styles';

const ABOUT_BALANCE =
  'Доступные к выводу денежные средства. Общую структуру ваших активов можно посмотреть в разделе “Аналитика”';

type Props = { amount: number | undefined; onEditDetails: () => void };

/** The money that can be withdrawn, and the button that opens the bank details. */
export function FreeBalance({ amount, onEditDetails }: Props) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.balance}>
      <View style={styles.balance_figures}>
        <Tooltip title={ABOUT_BALANCE} spotMargin={6}>
          <Text style={styles.balance_label}>Свободные средства</Text>
          <Text style={styles.balance_amount}>{formatAmountText(amount)}</Text>
        </Tooltip>
      </View>
      <Pressable
        style={({ pressed }) => [styles.edit, pressed && styles.edit__pressed]}
        onPress={onEditDetails}
        accessibilityRole="button"
        accessibilityLabel="Изменить банковские реквизиты"
      >
        <EditIcon />
      </Pressable>
    </View>
  );
}
