import { CHART_AXIS_COLOR__THEMED, createStyleBuilder } from '#/theme';

export const chartThemedStyleBuilder = createStyleBuilder({
  row: { flexDirection: 'row' },
  chart_container: {
    flex: 1,
    borderBottomWidth: 1,
    borderBottomColor: CHART_AXIS_COLOR__THEMED,
  },
});
