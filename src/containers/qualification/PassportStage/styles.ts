import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND,
  COLOR_BACKGROUND__THEMED,
  COLOR_GREY_DARK,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY,
  COLOR_PRIMARY_OPAQUE,
  COLOR_SUCCESS,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  stage: { rowGap: 12 },
  photo: {
    height: 180,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 12,
    borderColor: COLOR_PRIMARY,
    overflow: 'hidden',
    '@theme(dark)': { borderWidth: 0, backgroundColor: COLOR_BACKGROUND__THEMED.get('dark') },
  },
  photo__pressed: { opacity: 0.6 },
  photoText: {
    ...buildDefaultFontStyle('400'),
    // Leaves room for the camera button.
    maxWidth: '60%',
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_GREY_DARK,
    textAlign: 'center',
  },
  picture: { width: '100%', height: '100%' },
  uploading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // The spinner must be seen on any photo.
  uploadingSign: { padding: 8, borderRadius: 30, backgroundColor: COLOR_OFF_WHITE__THEMED },
  camera: {
    position: 'absolute',
    top: 10,
    right: 10,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: `${COLOR_BACKGROUND}8A`,
    '@theme(dark)': { backgroundColor: COLOR_PRIMARY_OPAQUE },
  },
  example: { alignItems: 'center', paddingVertical: 4 },
  exampleText: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_SUCCESS,
    textAlign: 'center',
  },
  examplePicture: { width: '100%', height: 300, marginBottom: 12 },
});
