import { useMemo } from 'react';
import { Animated, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { ProfileTariff } from '#/api/profile';
import { Button } from '#/components/buttons/Button/Button';
import { Text } from '#/components/text/Text/Text';
import { getAccountTypeName } from '#/state/account/enums';
import { useThemeContext } from '#/theme';

import { CONNECT_HEIGHT, styleBuilder } from './styles';
import { TARIFF_CONFIGURATION_MAP } from './tariffConfiguration';
import { ProfileTariffsRowContainer } from './TariffsTable';

type ButtonProps = { type?: number; onClick: (type: number) => void };

export function ConnectTariffButton({ type, onClick }: ButtonProps) {
  const { choose } = useThemeContext();
  const look = type === undefined ? undefined : TARIFF_CONFIGURATION_MAP[type];
  const color = look && choose(look.background);
  return (
    <Button
      block
      size="small"
      text="Подключить"
      accessibilityLabel={`Подключить ${getAccountTypeName(type ?? 0) ?? ''}`}
      style={{ backgroundColor: color, borderColor: color }}
      onClick={() => type !== undefined && onClick(type)}
    />
  );
}

type Props = {
  tariffs: readonly ProfileTariff[];
  /** How far the table above is scrolled. The buttons move with it, so that each stays below its tariff. */
  offset: Animated.Value;
  onConnect: (type: number) => void;
};

/** The last row of the table, which always stays in sight. */
export function ConnectRow({ tariffs, offset, onConnect }: Props) {
  const styles = styleBuilder.use();
  const { bottom } = useSafeAreaInsets();
  const away = useMemo(
    () => offset.interpolate({ inputRange: [0, 1], outputRange: [0, -1] }),
    [offset],
  );
  return (
    <View style={[styles.connect, { paddingBottom: bottom }]}>
      <ProfileTariffsRowContainer index={1} height={CONNECT_HEIGHT} style={styles.connect_row}>
        <Animated.View style={[styles.strip, { transform: [{ translateX: away }] }]}>
          {tariffs.map(({ type, allow_activate: isOffered }) => (
            <View key={type} style={styles.strip_cell}>
              {isOffered && <ConnectTariffButton type={type} onClick={onConnect} />}
            </View>
          ))}
        </Animated.View>
        <ProfileTariffsRowContainer
          index={1}
          height={CONNECT_HEIGHT}
          style={[styles.titleCell, styles.connect_title]}
        >
          <Text style={styles.title}>Подключение</Text>
        </ProfileTariffsRowContainer>
      </ProfileTariffsRowContainer>
    </View>
  );
}
