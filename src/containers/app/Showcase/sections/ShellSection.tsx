import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { AppNotSupportedScreen } from '#/containers/app/AppNotSupportedScreen/AppNotSupportedScreen';
import { FallbackScreen } from '#/containers/app/FallbackScreen/FallbackScreen';
import { NetworkScreen } from '#/containers/app/NetworkScreen/NetworkScreen';
import { SmartPersonalLoaderScreen } from '#/containers/app/SmartPersonalLoaderScreen/SmartPersonalLoaderScreen';
import { UpdateAppButton } from '#/containers/app/UpdateAppButton/UpdateAppButton';
import { appVersionDeprecatingModal } from '#/state/app_version';
import { networkState, NetworkStateCause } from '#/state/network';

import { Action } from '../parts';
import { styleBuilder } from '../styles';

const CAUSES = [
  { title: 'Нет интернета', cause: NetworkStateCause.Offline },
  { title: 'Нет сервера', cause: NetworkStateCause.ServerUnavailable },
  { title: 'Причина неизвестна', cause: undefined },
];

/** The screens that take the app's place: without a connection, too old, still starting, or crashed. */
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
      <Phone>
        <SmartPersonalLoaderScreen />
      </Phone>
      <Phone>
        <FallbackScreen onBackClicked={() => {}} />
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
