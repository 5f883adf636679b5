// Tests have no keyboard, so they use the browser's plain views. Jest uses this file in place of the package by itself.

import { createContext } from 'react';

export {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardProvider,
  KeyboardStickyView,
} from '../keyboard.web';

/** What the package's views follow. */
export const KeyboardContext = createContext({});
