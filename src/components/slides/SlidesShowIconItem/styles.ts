import { ROOM_FOR_TAILS } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

const whole = { width: '100%', height: '100%' } as const;

export const styleBuilder = createStyleBuilder({
  slide: { height: '100%', zIndex: 3 },
  slide__plain: { backgroundColor: COLOR_BACKGROUND__THEMED },

  header: { flex: 1, paddingVertical: 20, marginTop: 20, marginBottom: 100 },
  header__above_text: { marginBottom: 200 },
  picture_box: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { ...whole, resizeMode: 'contain' },
  spinner: { ...whole, justifyContent: 'flex-start' },
  title_box: { paddingHorizontal: 20, justifyContent: 'flex-end' },
  title: {
    ...buildDefaultFontStyle('600'),
    ...ROOM_FOR_TAILS,
    fontSize: 32,
    lineHeight: 36,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },

  layer: { ...whole, position: 'absolute', bottom: 0 },
  scrolled: { minHeight: '100%', justifyContent: 'flex-end', paddingTop: 360 },
  text: { paddingTop: 160, paddingHorizontal: 20, paddingBottom: 200 },
  fade: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: 100,
    zIndex: 4,
    pointerEvents: 'none',
  },
});
