import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import type { ThemedStyleValue } from '#/theme';

import { arrangeLegend } from './arrangeLegend';

export type LegendEntry = {
  id?: string;
  title: string | readonly string[];
  color: string | ThemedStyleValue<string>;
};

type LegendProps = {
  series: readonly LegendEntry[];
  /** The ids of the lines or bars that the chart shows; all if left out. */
  visibleSeries?: readonly string[];
  /** With true, a tap on an entry shows or hides it. */
  allowSeriesVisibleManage?: boolean;
  onSeriesSelected?: (id: string) => unknown;
  maxRowSize?: number;
};

const GAP = 8;

const styles = StyleSheet.create({
  legend: { alignSelf: 'stretch', gap: 7, marginTop: 24, marginBottom: 5 },
  row: { flexDirection: 'row', gap: GAP, justifyContent: 'center' },
  // An entry that shrank here would report the width of its shortened title.
  row__measured: { justifyContent: 'flex-start', opacity: 0 },
  entry__measured: { flexShrink: 0 },
  entry: { flexShrink: 1 },
  entry__two: { flexGrow: 1 },
  entry__alone: { minWidth: '50%' },
});

/** Browsers report rounded widths. An entry that then lacks a fraction of a point would break its title inside a word. */
const roomFor = (width: number) => Math.floor(width) + 1;

const titleOf = ({ title }: LegendEntry) => [title].flat().join('');

/** The names and colours of a chart's lines or bars. */
export function ChartLegendList({
  series,
  visibleSeries,
  allowSeriesVisibleManage,
  onSeriesSelected,
  maxRowSize = 3,
}: LegendProps) {
  const [width, setWidth] = useState(0);
  const [widths, setWidths] = useState<Readonly<Record<string, number>>>({});
  // The widths are those of the titles alone, so each entry is measured once, before it is stretched to fill its row.
  const isMeasured = series.every((entry) => titleOf(entry) in widths);
  const rows = isMeasured
    ? arrangeLegend(
        series.map((entry) => ({ entry, width: widths[titleOf(entry)] ?? 0 })),
        { width, gap: GAP, maxRowSize },
      ).map((row) => row.map(({ entry }) => entry))
    : [series];

  return (
    <View style={styles.legend} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {rows.map((row) => (
        <View
          key={row.map(titleOf).join()}
          style={[styles.row, !isMeasured && styles.row__measured]}
        >
          {row.map((entry) => {
            const { id = '', color } = entry;
            const title = titleOf(entry);
            return (
              <LegendItem
                key={title}
                id={id}
                title={title}
                color={color}
                light
                outline
                narrow
                emptyValue
                inactive={visibleSeries && !visibleSeries.includes(id)}
                onClick={allowSeriesVisibleManage ? onSeriesSelected : undefined}
                onLayout={
                  isMeasured
                    ? undefined
                    : (_, own) => setWidths((known) => ({ ...known, [title]: roomFor(own) }))
                }
                style={
                  isMeasured
                    ? [
                        styles.entry,
                        row.length === 2 && styles.entry__two,
                        row.length === 1 && styles.entry__alone,
                      ]
                    : styles.entry__measured
                }
              />
            );
          })}
        </View>
      ))}
    </View>
  );
}
