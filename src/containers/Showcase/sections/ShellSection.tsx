/*
 * Draws the screens that replace the app side by side with the controls that change them. The
 * buttons on top write a cause into the shared network state, which is how a choice made here can
 * reach NetworkScreen without a prop.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { appVersionDeprecatingModal } from '../../../state/app_version';
import { networkState, NetworkStateCause } from '../../../state/network';
import { AppNotSupportedScreen } from '../../AppNotSupportedScreen/AppNotSupportedScreen';
import { FallbackScreen } from '../../FallbackScreen/FallbackScreen';
import { NetworkScreen } from '../../NetworkScreen/NetworkScreen';
import { SmartPersonalLoaderScreen } from '../../SmartPersonalLoaderScreen/SmartPersonalLoaderScreen';
import { UpdateAppButton } from '../../UpdateAppButton/UpdateAppButton';
import { Action } from '../parts';
import { styleBuilder } from '../styles';

/**
 * The last entry has no cause on purpose, to try the case where none is known.
 */
const CAUSES = [
  { title: 'Нет интернета', cause: NetworkStateCause.Offline },
  { title: 'Нет сервера', cause: NetworkStateCause.ServerUnavailable },
  { title: 'Причина неизвестна', cause: undefined },
];

/** What stands in place of the app: without a connection, too old, still starting, or broken. */
export function ShellSection() {
  // Takes only dispatch from the store, so this section doesn't subscribe to state changes.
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

/**
 * The later style wins: the frame's height of 120 becomes 480, while its border and clipping stay.
 * A screen taller than that is cut off instead of running into the next one.
 */
function Phone({ children }: { children: ReactNode }) {
  return <View style={[styleBuilder.use().frame, styles.phone]}>{children}</View>;
}

const styles = StyleSheet.create({
  parts: { gap: 24 },
  phone: { height: 480 },
});
