import { StyleSheet, type ViewStyle } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_WHITE_CARD_SHADOW,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styles = StyleSheet.create({
  card: { marginBottom: 15, paddingHorizontal: 15, paddingVertical: 12, borderRadius: 5 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    marginBottom: 14,
  },
  title: {
    ...buildDefaultFontStyle('500'),
    flex: 1,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
  },
  icon: { alignItems: 'center', justifyContent: 'center', borderRadius: 32 },
  description: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.5,
  },
});

const isWhite = (color: string) => /^#(fff){1,2}$/i.test(color);

export const shadowOf = (color: string): ViewStyle => ({
  elevation: 10,
  shadowColor: isWhite(color) ? COLOR_WHITE_CARD_SHADOW : color,
  shadowOpacity: 0.25,
  shadowRadius: 50,
  shadowOffset: { width: 5, height: 5 },
});
