import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

const text = {
  ...buildDefaultFontStyle('400'),
  fontSize: 16,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

const border = {
  borderWidth: 1,
  borderRadius: 8,
  borderColor: COLOR_GREY,
  '@theme(dark)': { borderColor: COLOR_BODY },
};

export const styleBuilder = createStyleBuilder({
  section: { padding: 20, gap: 12 },
  example: { gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  text,
  link: { ...text, color: COLOR_PRIMARY__THEMED },
  input: { ...text, ...border, padding: 12 },
  listHeader: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 20,
    paddingHorizontal: 15,
  },
  loanDetails: { padding: 12, gap: 8 },
  frame: { ...border, height: 120, overflow: 'hidden' },
});
