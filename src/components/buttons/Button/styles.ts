import { StyleSheet } from 'react-native';

import { buildDefaultFontStyle } from '#/theme';

export const styles = StyleSheet.create({
  frame: { justifyContent: 'center', minWidth: 0, overflow: 'hidden' },
  frame__block: { flex: 1, width: '100%' },
  frame__pressed: { opacity: 0.6 },

  surface: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'transparent',
  },
  surface__block: { width: '100%', minWidth: 0 },

  // Without `minWidth`, browsers would let a long address reach out of the button at both sides.
  text: { ...buildDefaultFontStyle('500'), flexShrink: 1, minWidth: 0, textAlign: 'center' },
  spinner__before_text: { marginRight: 15 },
  icon: { maxWidth: 20, maxHeight: 20, alignItems: 'center', justifyContent: 'center' },
  icon__before_text: { marginRight: 7 },
  icon__after_text: { marginLeft: 7 },
  picture: { width: 20, height: 20, resizeMode: 'contain' },
  badge: { marginLeft: 5, marginBottom: 1 },
});
