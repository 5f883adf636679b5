import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { appVersionDeprecatingModal } from '../../../state/app_version';
import { networkState, NetworkStateCause } from '../../../state/network';
import { AppNotSupportedScreen } from '../../AppNotSupportedScreen/AppNotSupportedScreen';
import { NetworkScreen } from '../../NetworkScreen/NetworkScreen';
import { UpdateAppButton } from '../../UpdateAppButton/UpdateAppButton';
import { Action } from '../parts';
import { styleBuilder } from '../styles';

const CAUSES = [
  { title: 'Нет интернета', cause: NetworkStateCause.Offline },
  { title: 'Нет сервера', cause: NetworkStateCause.ServerUnavailable },
  { title: 'Причина неизвестна', cause: undefined },
];

/** Without a connection, or with a version that is too old. */
export function ShellSection() {
  const { dispatch } = useStore();
  return (
    <View style={styles.parts}>
      <View style={styleBuilder.use().row}>
        {CAUSES.map(({ title, cause }) => (
          <Action
            key={title}
            title={title}
            onPress={() => dispatch(networkState.update({ cause }))}
          />
        ))}
      </View>
      <Phone>
        <NetworkScreen />
      </Phone>
      <Phone>
        <AppNotSupportedScreen />
      </Phone>
      <UpdateAppButton />
      <Action
        title="Напоминание об обновлении"
        onPress={() => dispatch(appVersionDeprecatingModal.open())}
      />
    </View>
  );
}

function Phone({ children }: { children: ReactNode }) {
  return <View style={[styleBuilder.use().frame, styles.phone]}>{children}</View>;
}

const styles = StyleSheet.create({
  parts: { gap: 24 },
  phone: { height: 480 },
});
