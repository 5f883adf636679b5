import { KeyboardController } from 'react-native-keyboard-controller';

/** Moves the focus to the next field, without closing the keyboard in between. */
export const focusNext = () => KeyboardController.setFocusTo('next');
