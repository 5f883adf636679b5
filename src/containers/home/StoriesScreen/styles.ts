import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_TITLE,
} from '#/theme';

// Stories look the same in both themes. Their texts are white, so the background is dark even without a picture.
export const storyStyles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: COLOR_TITLE_ACTIVE },
  frame: { width: '100%', height: '100%' },
  // Hides the slide below, also if the picture is transparent or can't be loaded.
  layer: { backgroundColor: COLOR_TITLE_ACTIVE },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  failure: { flex: 1, justifyContent: 'center', backgroundColor: COLOR_TITLE_ACTIVE },

  title: {
    ...buildDefaultFontStyle('600'),
    marginBottom: 12,
    fontSize: FONT_SIZE_TITLE,
    lineHeight: FONT_SIZE_TITLE * 1.3,
    color: COLOR_OFF_WHITE,
  },
  text: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.5,
  },
  footer: { marginTop: 12 },
  link: { color: COLOR_OFF_WHITE, textDecorationLine: 'underline' },

  actions: { flexDirection: 'row', paddingHorizontal: 5 },
  action: { width: 40, minWidth: 40 },
});
