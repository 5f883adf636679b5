import { act, screen } from '@testing-library/react-native';
import { WebView } from 'react-native-webview';

import type { ChartOptions, ChartSeries } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import * as library from '#/components/charts/page/library';
import { prepareOptions } from '#/components/charts/page/prepareOptions';
import { injectJavaScript } from '#/platform/__mocks__/react-native-webview';

/** Options as the page has them: with functions in the place of texts. */
type PageOptions = ReturnType<typeof prepareOptions>;

/** Reads options as the chart page does. Their functions find what they would find there. */
export function readAsChartPage(options: ChartOptions): PageOptions {
  const asSafe = (run: unknown) => run;
  Object.assign(globalThis, library, { asSafe });
  return prepareOptions(JSON.parse(JSON.stringify(options)) as PageOptions);
}

/** Lets the page of the only chart on the screen say that it is ready. */
export async function chartIsReady() {
  await screen.findByTestId('chart');
  act(() => {
    screen.UNSAFE_getByType(WebView).props.onMessage({ nativeEvent: { data: '{"id":"ready"}' } });
  });
}

/** Returns what charts have told their pages since the last call, as `[method, ...arguments]`. */
export function callsOfCharts(): [method: string, ...values: unknown[]][] {
  const calls = injectJavaScript.mock.calls.map(([script]) => {
    const [, method = '', values = ''] = /Chart\.(\w+)\((.*)\);/s.exec(script) ?? [];
    return [method, ...(JSON.parse(`[${values}]`) as unknown[])] as [string, ...unknown[]];
  });
  injectJavaScript.mockClear();
  return calls;
}

/** Returns the options and series that the only chart on the screen has sent to its page. */
export async function sentOptions(): Promise<ChartOptions & { series: ChartSeries }> {
  callsOfCharts();
  await chartIsReady();
  const [, options] = callsOfCharts().find(([method]) => method === 'updateOptions') ?? [];
  return options as ChartOptions & { series: ChartSeries };
}
