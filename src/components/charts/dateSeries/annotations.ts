import { COLOR_SECONDARY } from '#/theme';

const LIMIT = { borderColor: COLOR_SECONDARY, color: COLOR_SECONDARY };

/** A dashed line across a chart, with a text at its right end. */
export const buildChartYAnnotation = (
  y: number,
  text: string,
  { borderColor, color }: { borderColor: string; color: string } = LIMIT,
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
