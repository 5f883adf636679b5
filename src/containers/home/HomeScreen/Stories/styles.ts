import {
  COLOR_BACKGROUND__THEMED,
  COLOR_SUCCESS,
  createStyleBuilder,
  SHADOW_DEFAULT,
} from '#/theme';

import { PAGE_MARGIN } from '../Header/styles';

const TILE = 74;

export const styleBuilder = createStyleBuilder({
  // Reaches the edges of the screen. The height is the same before the tiles have come, so that nothing moves then.
  row: { height: TILE, flexGrow: 0, marginTop: 12, marginHorizontal: -PAGE_MARGIN },
  row__loading: { alignItems: 'center', justifyContent: 'center' },
  tiles: { gap: 3, paddingHorizontal: PAGE_MARGIN },
  tile: {
    ...SHADOW_DEFAULT,
    width: TILE,
    height: TILE,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },
  tile__new: { borderWidth: 1, borderColor: COLOR_SUCCESS },
  picture: { width: '100%', height: '100%' },
});
