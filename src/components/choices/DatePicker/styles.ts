import { ROOM_FOR_TAILS } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_DATE_BEING_PICKED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { ...buildDefaultFontStyle('500'), color: COLOR_TITLE_ACTIVE__THEMED },
  field: {
    marginHorizontal: 10,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: 7,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  date: {
    ...buildDefaultFontStyle('300'),
    ...ROOM_FOR_TAILS,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  date__open: { color: COLOR_DATE_BEING_PICKED },
  iosPicker: { width: 120, height: 50, marginRight: 10 },
});
