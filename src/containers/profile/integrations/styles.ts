import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_DELIMITER__THEMED,
  COLOR_GREY,
  COLOR_GREY_LIGHT,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  card: {
    marginHorizontal: 12,
    marginTop: 12,
    padding: 12,
    gap: 12,
    borderWidth: 1,
    borderColor: COLOR_DELIMITER__THEMED,
    borderRadius: 12,
  },
  // With large letters, the status goes below the name.
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  name: { flex: 1 },
  name_text: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_NORMAL,
    textDecorationLine: 'underline',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  status: { marginLeft: 'auto', alignItems: 'flex-end' },
  status_title: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  status_text: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_SMALL,
    textAlign: 'right',
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY },
  },
  status_text__active: { color: COLOR_PRIMARY__THEMED },

  buttons: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  delete: {
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: COLOR_GREY_LIGHT,
    borderRadius: 12,
  },
  delete__off: { opacity: 0.5 },
});

export const pictures = StyleSheet.create({
  icon: { width: 64, height: 64, borderRadius: 8, resizeMode: 'contain' },
});
