import { View } from 'react-native';

import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';

import { sizeInPlace, styleBuilder } from '../ChartWebViewAdapter/styles';

import { chartThemedStyleBuilder } from './styles';

/** A spinner in the place of a chart that is still loading. It is as high as the chart, so that nothing below it moves. */
export function ChartLoader({ height }: { height?: number }) {
  const styles = styleBuilder.use();
  return (
    <View style={chartThemedStyleBuilder.use().chart_container}>
      <View style={styles.ruler} />
      <View style={[styles.loader, sizeInPlace({ height })]}>
        <ContentLoader />
      </View>
    </View>
  );
}
