import { COLOR_SECONDARY } from '#/theme';

/** A dashed line across a chart, with a text at its right end. */
export const buildChartYAnnotation = (
  y: number,
  text: string,
  { borderColor = COLOR_SECONDARY as string, color = COLOR_SECONDARY as string } = {},
) => ({
  y,
  borderColor,
  strokeDashArray: 4,
  label: {
    borderWidth: 0,
    text,
    offsetX: -5,
    style: { color, fontSize: '12px', background: 'transparent' },
  },
});
