import { ROOM_FOR_TAILS } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_ERROR_TEXT__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  share: {
    ...buildDefaultFontStyle('500'),
    ...ROOM_FOR_TAILS,
    // Keeps a text that stands below the label clear of the thumbs.
    marginVertical: ROOM_FOR_TAILS.marginVertical + 4,
    marginLeft: 'auto',
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  share__small: { color: COLOR_ERROR_TEXT__THEMED },
});
