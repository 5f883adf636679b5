import { Pressable, View } from 'react-native';

import type { AccountManager as PersonalManagerInfo } from '#/api/support';
import { ButtonChevronRightIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';
import { useNavigate } from '#/routing/navigate';
import { COLOR_GREY_LIGHT } from '#/theme';

import { getManagerRole, ManagerPhoto } from '../PersonalManagerScreen/manager';

import { styleBuilder } from './styles';

/** A card that leads to the investor's manager. */
export function AccountManager({ manager }: { manager: PersonalManagerInfo }) {
  const styles = styleBuilder.use();
  const navigate = useNavigate();
  return (
    <Pressable
      style={({ pressed }) => [styles.manager, pressed && styles.manager__pressed]}
      onPress={() => navigate('personal-manager')}
      accessibilityRole="button"
    >
      <ManagerPhoto manager={manager} size={40} />
      <View style={styles.manager_text}>
        <Text style={styles.manager_name}>{manager.name}</Text>
        <Text style={styles.manager_role}>{getManagerRole(manager)}</Text>
      </View>
      <ButtonChevronRightIcon color={COLOR_GREY_LIGHT} />
    </Pressable>
  );
}
