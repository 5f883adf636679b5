import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BLACK,
  COLOR_INPUT_DISABLED__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE,
  createStyleBuilder,
  FONT_SIZE_LARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  backdrop: {
    ...StyleSheet.absoluteFill,
    backgroundColor: COLOR_TITLE_ACTIVE,
    opacity: 0.6,
    '@theme(dark)': { backgroundColor: COLOR_BLACK },
  },
  // Fills the space below the sheet when it is pulled up, and behind the phone's navigation buttons.
  underlay: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    // Must end below the rounded corners of the lowest sheet, or it would be seen behind them.
    height: 188,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  scroll: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'flex-end' },
  above: { flexGrow: 1, minHeight: 100 },
  sheet: {
    minHeight: 400,
    paddingTop: 10,
    paddingHorizontal: 20,
    paddingBottom: 20,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  sheet__small: { minHeight: 200 },
  sheet__wide: { paddingHorizontal: 10 },
  handle: {
    alignSelf: 'center',
    width: 100,
    height: 5,
    marginBottom: 12,
    borderRadius: 4,
    backgroundColor: COLOR_INPUT_DISABLED__THEMED,
  },
  title: {
    marginBottom: 20,
    paddingBottom: 15,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_BACKGROUND__THEMED,
  },
  titleText: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_LARGE,
    color: COLOR_PRIMARY__THEMED,
    textAlign: 'center',
  },
});
