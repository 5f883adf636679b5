import { StyleSheet } from 'react-native';

import { COLOR_GREY__DARK, COLOR_TITLE_ACTIVE__THEMED } from './colors';
import { buildDefaultFontStyle } from './fonts';
import { createStyleBuilder } from './styleBuilder';

export const common = StyleSheet.create({
  a_disabled: { pointerEvents: 'none' },

  h_none: { display: 'none' },
  h_text_normal: buildDefaultFontStyle('400'),
  h_text_bold: buildDefaultFontStyle('600'),
  h_text_light: buildDefaultFontStyle('300'),
  h_ta_left: { textAlign: 'left' },
  h_ta_right: { textAlign: 'right' },
  h_ta_center: { textAlign: 'center' },
  h_width__full: { width: '100%' },
  h_height__full: { height: '100%' },

  h_mt_0: { marginTop: 0 },
  h_mt_10: { marginTop: 10 },
  h_mt_20: { marginTop: 20 },
  h_mt_30: { marginTop: 30 },
  h_mb_0: { marginBottom: 0 },
  h_mb_10: { marginBottom: 10 },
  h_mb_20: { marginBottom: 20 },
  h_mb_30: { marginBottom: 30 },
  h_ml_10: { marginLeft: 10 },
  h_ml_20: { marginLeft: 20 },
  h_mr_0: { marginRight: 0 },
  h_mr_10: { marginRight: 10 },
  h_mr_20: { marginRight: 20 },

  h_pv_0: { paddingVertical: 0 },
  h_pv_5: { paddingVertical: 5 },
  h_pv_30: { paddingVertical: 30 },
  h_ph_20: { paddingHorizontal: 20 },
  h_ph_30: { paddingHorizontal: 30 },
  h_pl_20: { paddingLeft: 20 },
  h_pt_0: { paddingTop: 0 },
  h_pb_10: { paddingBottom: 10 },
  h_pb_30: { paddingBottom: 30 },
  h_p_none: { padding: 0 },

  d_flex: { display: 'flex' },
  d_flex__gap_10: { gap: 10 },
  d_flex__gap_20: { gap: 20 },
  d_flex__wrap: { flexWrap: 'wrap' },
  d_flex__1: { flex: 1 },
  d_flex__row: { flexDirection: 'row' },
  d_flex__column: { flexDirection: 'column' },
  d_flex__center: { justifyContent: 'center' },
  d_flex__between: { justifyContent: 'space-between' },
  d_flex__v_start: { alignItems: 'flex-start' },
  d_flex__v_end: { alignItems: 'flex-end' },
  d_flex__v_center: { alignItems: 'center' },
});

export const commonThemedStyleBuilder = createStyleBuilder({
  dark_grey_background__dark: { '@theme(dark)': { backgroundColor: COLOR_GREY__DARK } },
  text_color: { color: COLOR_TITLE_ACTIVE__THEMED },
});
