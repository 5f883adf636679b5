import type { ReactNode } from 'react';
import { View } from 'react-native';

import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';

import { sizeInPlace, styleBuilder } from '../ChartWebViewAdapter/styles';

import { chartThemedStyleBuilder } from './styles';

/** Holds what stands in the place of a chart. It is as high as the chart, so that nothing below it moves. */
export function ChartPlace({ height, children }: { height?: number; children: ReactNode }) {
  const styles = styleBuilder.use();
  return (
    <View style={chartThemedStyleBuilder.use().chart_container}>
      <View style={styles.ruler} />
      <View style={[styles.place, sizeInPlace({ height })]}>{children}</View>
    </View>
  );
}

/** A spinner in the place of a chart that is still loading. */
export const ChartLoader = ({ height }: { height?: number }) => (
  <ChartPlace height={height}>
    <ContentLoader />
  </ChartPlace>
);
