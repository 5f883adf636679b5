import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { appVersion, gitHash, sdkVersion } from '#/platform/appBuild';
import { scriptDate } from '#/platform/scriptDate';
import { updateChannel } from '#/platform/scriptUpdates';
import { settings } from '#/settings';
import { formatDateTime } from '#/utils/format';
import { completeAddress } from '#/utils/platformAddress';

import { styles } from './styles';

const UNKNOWN = 'n/a';

function readBuild() {
  const created = scriptDate();
  return [
    `App version: ${appVersion() || UNKNOWN}`,
    `Hash: ${gitHash() || UNKNOWN}${created ? ` (${formatDateTime(created)})` : ''}`,
    `SDK version: ${sdkVersion() || UNKNOWN}`,
    `API: ${completeAddress('/invest/api')}`,
    `ENV: ${settings.environment || UNKNOWN} (${updateChannel() ?? ''})`,
  ];
}

/** What support needs to know of the running app. */
export const BuildInformation = () => (
  <View style={styles.build}>
    {readBuild().map((text) => (
      <Text key={text} style={styles.build_line}>
        {text}
      </Text>
    ))}
  </View>
);
