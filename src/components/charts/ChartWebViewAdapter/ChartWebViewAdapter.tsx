import { memo, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { log } from '#/log';
import { WebView } from '#/platform/WebView';
import type { WebViewHandle } from '#/platform/webViewTypes';
import { pageCall, receivePageMessage } from '#/utils/webBridge';

import type { ChartProps, ChartSeries } from './chartTypes';
import { ASPECT_RATIO, sizeInPlace, styleBuilder } from './styles';
import { useChartPage } from './useChartPage';

const TAG = 'ChartWebViewAdapter';

type Drawn = Pick<ChartProps, 'options' | 'series'> & { width: number; height: number };

/** What a page has been given, by the ids of the series. It needn't get the same thousands of points again. */
type Known = Map<unknown, unknown>;

/** Leaves only the `id` of the series that a page knows already. */
const withoutKnown = (series: ChartSeries, known: Known) =>
  series.map((one) => {
    const id = typeof one === 'number' ? undefined : one.id;
    if (id === undefined) {
      return one;
    }
    const isKnown = known.get(id) === one;
    known.set(id, one);
    return isKnown ? { id } : one;
  });

/** A chart. It is drawn by a page in a web view, which gets options and series from here. */
export const ChartWebViewAdapter = memo(function ChartWebViewAdapter({
  options,
  series,
  width: givenWidth,
  height: givenHeight,
  aspectRatio = ASPECT_RATIO,
  normalizedChartHeight,
  inlineCssStyles,
  instance,
  onLayoutChanged,
}: ChartProps) {
  const styles = styleBuilder.use();
  const { html, hasFailed, retry } = useChartPage();
  const [measuredWidth, setMeasuredWidth] = useState<number>();
  const [loadedPage, setLoadedPage] = useState<string>();
  const windowWidth = useWindowDimensions().width;
  const width = givenWidth ?? measuredWidth ?? windowWidth;
  const height = givenHeight ?? width * aspectRatio;
  const isMeasured = (givenWidth ?? measuredWidth) !== undefined;
  const drawnHeight = normalizedChartHeight ?? height;

  const view = useRef<WebViewHandle>(null);
  /** The page that has said that it is ready. After a change of theme, the new page isn't. */
  const readyPage = useRef<string>(undefined);
  const drawn = useRef<Drawn>(undefined);
  const known = useRef<Known>(new Map());

  const tell = useCallback(
    (method: string, ...values: unknown[]) =>
      view.current?.injectScript(pageCall('Chart', method, ...values)),
    [],
  );

  /** Tells the page what it doesn't show yet, in one call, because each call draws the whole chart. */
  function draw() {
    const last = drawn.current;
    if (!options || !series || readyPage.current !== html) {
      return;
    }
    drawn.current = { options, series, width, height: drawnHeight };
    if (last?.options !== options || last.width !== width || last.height !== drawnHeight) {
      const chart = { ...options.chart, width, height: drawnHeight };
      tell('updateOptions', { ...options, series: withoutKnown(series, known.current), chart });
    } else if (last.series !== series) {
      tell('updateSeries', withoutKnown(series, known.current));
    }
  }

  /** Gives everything to a page that has been loaded. Phones may load it again while the app is in the background. */
  function begin() {
    readyPage.current = html;
    drawn.current = undefined;
    known.current.clear();
    draw();
    if (inlineCssStyles) {
      tell('inlineStyles', inlineCssStyles);
    }
  }

  useEffect(draw);
  useEffect(() => {
    if (readyPage.current) {
      tell('inlineStyles', inlineCssStyles);
    }
  }, [tell, inlineCssStyles]);
  useEffect(() => onLayoutChanged?.(width, height), [onLayoutChanged, width, height]);
  useImperativeHandle(instance, () => ({ zoomX: (...range) => tell('zoomX', ...range) }), [tell]);

  if (hasFailed) {
    return <LoadFailure onRetry={retry} />;
  }
  return (
    <>
      {givenWidth === undefined && (
        <View
          style={styles.ruler}
          onLayout={({ nativeEvent }) => {
            const place = Math.ceil(nativeEvent.layout.width);
            setMeasuredWidth((last) => place || last);
          }}
        />
      )}
      <View
        style={[
          styles.box,
          isMeasured ? { width, height } : sizeInPlace({ height: givenHeight, aspectRatio }),
        ]}
      >
        {html && (
          <WebView
            ref={view}
            html={html}
            onMessage={(text) => receivePageMessage(text, TAG, { ready: begin })}
            onLoad={() => setLoadedPage(html)}
            onError={(error) => log.error(`[${TAG}:WebView.error]`, error)}
            scrollEnabled={false}
            style={styles.page}
            testID="chart"
            title=""
          />
        )}
        {loadedPage !== html && <View style={styles.cover} testID="cover" />}
      </View>
    </>
  );
});
