import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BODY,
  COLOR_DELIMITER__THEMED,
  COLOR_GREY_DARK,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY_OPAQUE,
  COLOR_SUCCESS,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_TITLE,
  FONT_SIZE_XLARGE,
} from '#/theme';

const strong = { ...buildDefaultFontStyle('600'), color: COLOR_TITLE_ACTIVE__THEMED };

export const styleBuilder = createStyleBuilder({
  banner: { justifyContent: 'space-between', minHeight: 168, padding: 20, overflow: 'hidden' },
  frost: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  logo: { ...buildDefaultFontStyle('700'), fontSize: 22, color: COLOR_OFF_WHITE },
  bannerTitle: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_XLARGE,
    color: COLOR_OFF_WHITE,
  },
  bannerName: {
    ...buildDefaultFontStyle('900'),
    fontSize: FONT_SIZE_TITLE,
    color: COLOR_OFF_WHITE,
  },
  subtitle: { ...strong, fontSize: FONT_SIZE_LARGE },
  rules: { alignSelf: 'flex-start', marginBottom: 12 },
  notice: { padding: 15, borderRadius: 12, backgroundColor: COLOR_PRIMARY_OPAQUE },
  heading: { ...strong, marginBottom: 12, fontSize: FONT_SIZE_LARGE },
  heading__centered: { textAlign: 'center' },

  tickets: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  ticket: {
    ...buildDefaultFontStyle('700'),
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLOR_DELIMITER__THEMED,
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
  ticket__lost: { color: COLOR_GREY_DARK, backgroundColor: COLOR_BACKGROUND__THEMED },
  ticket__winner: {
    borderColor: COLOR_SUCCESS,
    color: COLOR_OFF_WHITE,
    backgroundColor: COLOR_SUCCESS,
  },
  ticket__struck: { textDecorationLine: 'line-through' },

  loot: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 320,
    marginBottom: 15,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLOR_DELIMITER__THEMED,
    overflow: 'hidden',
  },
  lootHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 10,
    backgroundColor: COLOR_SUCCESS,
  },
  lootTitle: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_LARGE,
    color: COLOR_OFF_WHITE,
  },
  lootText: { ...strong, padding: 15, fontSize: FONT_SIZE_LARGE, textAlign: 'center' },

  figures: { marginVertical: 10 },

  winner: { flexDirection: 'row', gap: 8, paddingVertical: 10, paddingHorizontal: 8 },
  winner__header: { borderRadius: 8, backgroundColor: COLOR_SUCCESS },
  cell: {
    ...buildDefaultFontStyle('500'),
    flex: 1,
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  cell__header: { color: COLOR_OFF_WHITE },
  cell__count: {
    color: COLOR_BODY,
    textAlign: 'center',
    '@theme(dark)': { color: COLOR_GREY_DARK },
  },
  cell__wide: { flex: 2, textAlign: 'right' },
  close: { marginTop: 20, fontSize: FONT_SIZE_NORMAL },
});
