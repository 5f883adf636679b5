import {
  buildDefaultFontStyle,
  COLOR_DELIMITER__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

/** What the margins of a screen and a switch take away from the width of a label, in points. */
export const AROUND_LABEL = 100;

export const styleBuilder = createStyleBuilder({
  row: { width: '100%', flexDirection: 'row', padding: 12 },
  row__noPadding: { paddingTop: 0, paddingHorizontal: 0 },
  row__delimiter: { borderBottomWidth: 1, borderBottomColor: COLOR_DELIMITER__THEMED },
  labelArea: { flex: 1, alignItems: 'flex-start', justifyContent: 'center', marginRight: 10 },
  label: {
    ...buildDefaultFontStyle('300'),
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  label__bold: buildDefaultFontStyle('500'),
  label__disabled: { opacity: 0.3 },
  control: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 10 },
});
