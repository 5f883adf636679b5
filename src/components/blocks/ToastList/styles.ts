import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BLACK,
  COLOR_BODY,
  COLOR_OFF_WHITE,
  COLOR_SUCCESS,
  COLOR_TOAST_DANGER,
  COLOR_TOAST_WARNING,
  FONT_SIZE_SMALL,
} from '#/theme';

/** Toasts look the same in both themes. */
export const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    left: 0,
    width: '100%',
    paddingHorizontal: 10,
    // Only the toasts take touches. Between them, touches reach the screen below.
    pointerEvents: 'box-none',
  },
  container__atBottom: { bottom: 60 },
  item: {
    width: '100%',
    marginTop: 10,
    paddingHorizontal: 15,
    paddingVertical: 10,
    borderRadius: 5,
    elevation: 2,
    shadowColor: COLOR_BLACK,
    shadowOpacity: 0.4,
    shadowRadius: 2,
    shadowOffset: { width: 0, height: 2 },
  },
  item__success: { backgroundColor: COLOR_SUCCESS },
  item__warning: { backgroundColor: COLOR_TOAST_WARNING },
  item__danger: { backgroundColor: COLOR_TOAST_DANGER },
  item__info: { backgroundColor: COLOR_BODY },
  title: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_OFF_WHITE,
  },
});
