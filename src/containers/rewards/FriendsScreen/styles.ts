import { StyleSheet } from 'react-native';

import { buildDefaultFontStyle } from '#/theme';

export const styles = StyleSheet.create({
  content: { gap: 15, paddingVertical: 15 },
  page: { paddingHorizontal: 15 },
  terms: { alignItems: 'flex-start' },
  bold: buildDefaultFontStyle('700'),
});
