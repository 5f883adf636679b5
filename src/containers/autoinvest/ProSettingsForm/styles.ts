import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_GREY_DARK__THEMED,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XSMALL,
} from '#/theme';

/** Gives the form the margins that a tab would. */
export const pageStyles = StyleSheet.create({ form: { padding: 15 } });

const CELL = {
  ...buildDefaultFontStyle('400'),
  flex: 5,
  fontSize: FONT_SIZE_XSMALL,
  lineHeight: FONT_SIZE_XSMALL * 1.3,
  textAlign: 'center',
  color: COLOR_TITLE_ACTIVE__THEMED,
} as const;

const TITLE = { ...CELL, fontSize: FONT_SIZE_XSMALL - 1, color: COLOR_GREY_DARK__THEMED };

export const rowStyleBuilder = createStyleBuilder({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    marginBottom: 6,
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  header: { flexDirection: 'row', alignItems: 'flex-end', gap: 2, padding: 4 },
  title: TITLE,
  title__rate: { ...TITLE, flex: 6 },
  title__rating: { ...TITLE, flex: 4 },
  cell: CELL,
  cell__rate: { ...CELL, flex: 6 },
  // A text of its own, without a view around it, because there are eighteen of them.
  rating: {
    ...CELL,
    ...buildDefaultFontStyle('600'),
    flex: 4,
    overflow: 'hidden',
    paddingVertical: 6,
    borderRadius: 10,
    color: COLOR_OFF_WHITE,
    backgroundColor: COLOR_PRIMARY,
  },
});

export const sheetStyleBuilder = createStyleBuilder({
  wheels: { flexDirection: 'row', marginBottom: 15 },
  wheel: { flex: 1 },
  wheel_item: { fontSize: 16, color: COLOR_TITLE_ACTIVE__THEMED },
});
