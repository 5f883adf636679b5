import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
} from '#/theme';

export const styles = StyleSheet.create({
  test: { flexGrow: 1, alignSelf: 'stretch' },
  cover: { ...StyleSheet.absoluteFill },
  picture: { alignSelf: 'center', width: 290, height: 272, maxWidth: '100%' },
  lamp: { width: 64, height: 64 },
  page: { flexGrow: 1, paddingVertical: 15, paddingHorizontal: 12 },
});

export const titleStyleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('600'),
    marginBottom: 15,
    fontSize: FONT_SIZE_LARGE,
    lineHeight: FONT_SIZE_LARGE * 1.3,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
