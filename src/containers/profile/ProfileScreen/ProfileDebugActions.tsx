import { TouchableOpacity, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { Text } from '#/components/text/Text/Text';
import {
  copyToClipboard,
  getPersonalSharedSettings,
  getSharedSettings,
  sharedSettingsHandler,
  updatePersonalSharedSettings,
} from '#/state/account';
import { appVersionHandler } from '#/state/app_version';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatDate } from '#/utils/format';

import { styleBuilder } from './debugStyles';

const options = {
  selectors: {
    sharedSettings: getSharedSettings,
    personalSettings: getPersonalSharedSettings,
    version: appVersionHandler.selector,
  },
  dispatch: {
    updateSharedSettings: sharedSettingsHandler.update,
    updatePersonalSettings: updatePersonalSharedSettings,
    copyToClipboard,
  },
  fetch: { appVersionHandler },
} satisfies ConnectOptions;

/** A caption, and below it a record as it is stored. */
function Stored({ label, value }: { label: string; value: unknown }) {
  const styles = styleBuilder.use();
  return (
    <>
      <Text style={styles.text}>{label}</Text>
      <View style={styles.box}>
        <Text style={styles.stored}>{value ? JSON.stringify(value) : ''}</Text>
      </View>
    </>
  );
}

const Reset = ({ what, onClick }: { what: string; onClick: () => void }) => (
  <Button type="link" size="small" text={`Reset ${what}`} onClick={onClick} />
);

function DebugActions({
  sharedSettings,
  personalSettings,
  version,
  updateSharedSettings,
  updatePersonalSettings,
  copyToClipboard: copy,
}: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const { personal: _, ...ofDevice } = sharedSettings;
  const token = sharedSettings.push_notification_token;
  const resetPersonal = (...names: (keyof typeof personalSettings)[]) =>
    updatePersonalSettings(Object.fromEntries(names.map((name) => [name, undefined])));
  return (
    <View style={styles.section}>
      <Text style={styles.title} accessibilityRole="header">
        Debug section
      </Text>
      <Text style={styles.text}>Push Device Token</Text>
      <TouchableOpacity
        style={styles.box}
        onPress={() => copy({ data: token, successMessage: 'Токен успешно скопирован!' })}
        accessibilityRole="button"
        accessibilityLabel={token ? undefined : 'Push Device Token'}
      >
        <Text style={styles.stored}>{token}</Text>
      </TouchableOpacity>
      <Stored label="App version info:" value={version} />
      <Stored label="Shared settings:" value={ofDevice} />
      <Stored label="Personal settings:" value={personalSettings} />
      <Text style={styles.text}>
        {`Welcome screen show next time: ${formatDate(personalSettings.welcome_test_open_next_time)}`}
      </Text>
      <Reset
        what="welcome screen next time"
        onClick={() => resetPersonal('welcome_test_open_next_time')}
      />
      <Reset
        what="welcome screen"
        onClick={() => resetPersonal('welcome_test_discarded_times', 'welcome_test_open_next_time')}
      />
      <Reset what="app review reminder" onClick={() => resetPersonal('app_review')} />
      <Reset what="chart settings" onClick={() => resetPersonal('chartSettings')} />
      <Reset
        what="featured push-notifications"
        onClick={() => updatePersonalSettings({ push_notifications_recommended: false })}
      />
      <Reset
        what="deprecating reminder"
        onClick={() => updateSharedSettings({ deprecating_reminder_seen_date: undefined })}
      />
    </View>
  );
}

/** What the app has stored on this phone, and buttons that make it forget single things. For testers. */
export const ProfileDebugActions = connectFunctionalComponent(DebugActions, options);
