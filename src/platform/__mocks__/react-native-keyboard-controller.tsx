// The phone that tests run on has no keyboard. Jest puts this in place of the package by itself.

export {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardProvider,
  KeyboardStickyView,
} from '../keyboard.web';
