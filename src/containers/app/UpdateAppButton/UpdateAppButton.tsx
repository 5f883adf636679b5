import { View } from 'react-native';

import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { UpdateAppActionIcon } from '#/components/icons/ActionIcons';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { updateAppBuildHandler } from '#/state/updates';

const options = { form: updateAppBuildHandler } satisfies ConnectOptions;

function UpdateApp({ formBusy, handleSubmit }: BoundProps<typeof options>) {
  return (
    <View pointerEvents={formBusy ? 'none' : 'auto'}>
      <ActionButton icon={UpdateAppActionIcon} text="Обновить приложение" onClick={handleSubmit}>
        {formBusy && <ThemedActivityIndicator size="small" />}
      </ActionButton>
    </View>
  );
}

/** A menu row that updates the app. */
export const UpdateAppButton = connectFunctionalComponent(UpdateApp, options);
