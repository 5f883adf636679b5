/*
 * Starts an update through a form handler that needs no fields here, which brings a submit
 * function and a flag for the time it runs.
 */
import { View } from 'react-native';

import { ActionButton } from '../../components/ActionButton/ActionButton';
import { UpdateAppActionIcon } from '../../components/ActionIcons';
import { ThemedActivityIndicator } from '../../components/ThemedActivityIndicator/ThemedActivityIndicator';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '../../state/framework';
import { updateAppBuildHandler } from '../../state/updates';

const options = { form: updateAppBuildHandler } satisfies ConnectOptions;

/**
 * While the update is being submitted the wrapper lets no touches through, so a second tap can't
 * start another. The row itself stays in place and gains a spinner.
 */
function UpdateApp({ formSubmitting, handleSubmit }: BoundProps<typeof options>) {
  return (
    <View pointerEvents={formSubmitting ? 'none' : 'auto'}>
      <ActionButton icon={UpdateAppActionIcon} text="Обновить приложение" onClick={handleSubmit}>
        {formSubmitting && <ThemedActivityIndicator size="small" />}
      </ActionButton>
    </View>
  );
}

/** The menu's row that brings the app up to date. */
export const UpdateAppButton = connectFunctionalComponent(UpdateApp, options);
