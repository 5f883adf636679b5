import { View } from 'react-native';

import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ActionButtonGroup } from '#/components/buttons/ActionButtonGroup/ActionButtonGroup';
import { LogoutActionIcon } from '#/components/icons/ActionIcons';
import { isProduction } from '#/platform/buildKind';
import { settings } from '#/settings';
import { infoHandler } from '#/state/account';
import { logout } from '#/state/auth';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { AccountSettings } from './AccountSettings';
import { BuildInformation } from './BuildInformation';
import { Information } from './Information';
import { ProfileDebugActions } from './ProfileDebugActions';
import { styles } from './styles';

/** The accounts that see the tools for testers in every build. */
export const ADMIN_IDS = settings.adminIds;

const options = {
  selectors: { info: infoHandler.selector },
  dispatch: { logout },
} satisfies ConnectOptions;

function Actions({ info, logout: signOut }: BoundProps<typeof options>) {
  const isForTesters = !isProduction() || (info ? ADMIN_IDS.includes(info.id) : false);
  return (
    <View>
      <AccountSettings />
      <Information />
      <View style={styles.apart}>
        <ActionButtonGroup>
          <ActionButton text="Выход" icon={LogoutActionIcon} last onClick={() => signOut()} />
        </ActionButtonGroup>
      </View>
      {isForTesters && (
        <>
          <ActionButton text="Debug" to="debug" />
          <ProfileDebugActions />
        </>
      )}
      <BuildInformation />
    </View>
  );
}

/** The rows of the menu. All of them are there at once, whatever is still being loaded. */
export const ProfileActions = connectFunctionalComponent(Actions, options);
