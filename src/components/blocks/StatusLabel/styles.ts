import { ROOM_FOR_TAILS } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_PRIMARY__THEMED,
  COLOR_PRIMARY_PALE,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  label: {
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: COLOR_PRIMARY_PALE,
  },
  text: {
    ...buildDefaultFontStyle('300'),
    ...ROOM_FOR_TAILS,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL,
    color: COLOR_PRIMARY__THEMED,
  },
});
