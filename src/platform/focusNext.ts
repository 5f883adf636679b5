/** Moves the focus to the next field, without closing the keyboard in between. */
export function focusNext() {
  // The package is loaded by the first screen with fields, so it must not be imported here.
  const { KeyboardController } =
    require('react-native-keyboard-controller') as typeof import('react-native-keyboard-controller');
  KeyboardController.setFocusTo('next');
}
