import {
  COLOR_GREY_LIGHT,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY__THEMED,
  createStyleBuilder,
  SHADOW_DEFAULT,
} from '#/theme';

import { PAGE_MARGIN } from '../Header/styles';

export const styleBuilder = createStyleBuilder({
  row: { marginTop: 12, marginHorizontal: PAGE_MARGIN },
  frame: {
    ...SHADOW_DEFAULT,
    marginBottom: 5,
    borderRadius: 12,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  frame__loading: { alignItems: 'center', justifyContent: 'center' },
  // The dots keep their place if there is only one card, so that the row has the same height while it is loading.
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, height: 8, marginTop: 3 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: COLOR_GREY_LIGHT, opacity: 0.5 },
  dot__active: { backgroundColor: COLOR_PRIMARY__THEMED, opacity: 1 },
});
