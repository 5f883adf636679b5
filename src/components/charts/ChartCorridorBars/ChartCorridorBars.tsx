import { View } from 'react-native';

import { COLOR_ERROR, COLOR_SUCCESS, COLOR_WARNING } from '#/theme';

/** The values that count as normal. Either end may be open. */
export type ChartCorridor = { normalMin?: number; normalMax?: number };

type CorridorBarsProps = {
  corridor: ChartCorridor;
  /** The ends of the value axis. The bars fit it only if it begins at 0. */
  minYValue: number;
  maxYValue: number;
  /** The height of this axis, which ends at the chart's lower edge. */
  chartHeight: number;
};

const WIDTH = 4;
const ROUND = WIDTH / 2;

/** A bar beside a chart, which shows by colours which of its values are high, normal and low. */
export function ChartCorridorBars({
  corridor: { normalMin, normalMax },
  minYValue,
  maxYValue,
  chartHeight,
}: CorridorBarsProps) {
  if (typeof normalMin !== 'number' && typeof normalMax !== 'number') {
    return null;
  }
  const span = Math.abs(maxYValue - minYValue);
  const low = (normalMin ?? 0) / span;
  const normal = typeof normalMax === 'number' ? normalMax / span - low : 0;
  const heightOf = (share: number) => Math.max(Math.round(share * chartHeight), 0) || 0;
  return (
    <View style={{ width: WIDTH, justifyContent: 'flex-end' }}>
      <View
        style={{
          height: heightOf(1 - normal - low),
          borderTopLeftRadius: ROUND,
          borderTopRightRadius: ROUND,
          backgroundColor: COLOR_ERROR,
        }}
      />
      <View style={{ height: heightOf(normal), backgroundColor: COLOR_SUCCESS }} />
      <View
        style={{
          height: heightOf(low),
          borderBottomLeftRadius: ROUND,
          borderBottomRightRadius: ROUND,
          backgroundColor: COLOR_WARNING,
        }}
      />
    </View>
  );
}
