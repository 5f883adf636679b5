/*
 * Builds the page's styles from two shared pieces, a text and a border, which the entries spread
 * and then adjust.
 */
import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_ERROR__THEMED,
  COLOR_GREY,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '../../theme';

const text = {
  ...buildDefaultFontStyle('400'),
  fontSize: 16,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

/**
 * The dark colour travels with the spread. An entry that adds its own dark block after it replaces
 * this one whole.
 */
const border = {
  borderWidth: 1,
  borderRadius: 8,
  borderColor: COLOR_GREY,
  '@theme(dark)': { borderColor: COLOR_BODY },
};

/**
 * Order matters within an entry: the title's 20 replaces the 16 of the shared text.
 */
export const styleBuilder = createStyleBuilder({
  page: { backgroundColor: COLOR_OFF_WHITE__THEMED },
  sections: { padding: 20, gap: 32 },
  section: { gap: 12 },
  title: { ...text, ...buildDefaultFontStyle('600'), fontSize: 20 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  text,
  link: { ...text, color: COLOR_PRIMARY__THEMED },
  input: { ...text, ...border, padding: 12 },
  error: { ...text, color: COLOR_ERROR__THEMED },
  frame: { ...border, height: 120, overflow: 'hidden' },
});
