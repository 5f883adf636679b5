import { Alert } from 'react-native';

import { dismissedIndex, SINGLE_BUTTON, type SystemAlert } from './alertTypes';

/** Resolves to the pressed button's index. Closing the alert counts as its cancel button, or else as -1. */
export function showAlert({
  title,
  message,
  buttons = SINGLE_BUTTON,
}: SystemAlert): Promise<number> {
  return new Promise((resolve) => {
    Alert.alert(
      title,
      message,
      buttons.map((button, index) => ({ ...button, onPress: () => resolve(index) })),
      { cancelable: true, onDismiss: () => resolve(dismissedIndex(buttons)) },
    );
  });
}
