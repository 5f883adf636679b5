import { COLOR_INPUT__THEMED, COLOR_SECONDARY_BUTTON__DARK, createStyleBuilder } from '#/theme';

/** The size of a small button, beside which the tile stands. */
const TILE = 40;

export const styleBuilder = createStyleBuilder({
  details: { paddingTop: 4, paddingHorizontal: 12, paddingBottom: 12 },
  buttons: { flexDirection: 'row', gap: 6 },
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: COLOR_INPUT__THEMED,
    // The dark input background is also that of the card.
    '@theme(dark)': { backgroundColor: COLOR_SECONDARY_BUTTON__DARK },
  },
  tile__disabled: { opacity: 0.4 },
  tile__pressed: { opacity: 0.7 },
});
