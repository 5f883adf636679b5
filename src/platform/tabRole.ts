import { Platform } from 'react-native';

/**
 * The role of a tab for screen readers. iPhones know none for it, so that a tab would sound like plain text there. This
 * asks the real system, because browsers have tabs whichever phone they are trying.
 */
export const TAB_ROLE = Platform.OS === 'ios' ? 'button' : 'tab';
