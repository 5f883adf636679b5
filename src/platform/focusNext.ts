import { KeyboardController } from 'react-native-keyboard-controller';

/** Leads from the field that is typed in to the one after it, without closing the keyboard. */
export const focusNext = () => KeyboardController.setFocusTo('next');
