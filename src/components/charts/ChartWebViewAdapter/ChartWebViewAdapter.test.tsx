import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';

import { THEME_CONTEXT_VALUES, ThemeContext, type ThemeName } from '#/theme';
import { callsOfCharts, chartIsReady, sentOptions } from '#test/chartPage';
import { renderScreen } from '#test/renderScreen';
import { useLog } from '#test/testStore';

import type { ChartProps, ChartSeries } from './chartTypes';
import { ChartWebViewAdapter } from './ChartWebViewAdapter';

jest.mock('#/platform/shippedText', () => ({
  // The file is first read when the module loads, and then by the first chart.
  readShippedText: jest
    .fn(async () => '<script>')
    .mockRejectedValueOnce(new Error('no space left'))
    .mockRejectedValueOnce(new Error('no space left')),
}));

const lines = useLog();

const line = { options: { chart: { type: 'line' } }, series: [{ data: [1, 2] }] } as const;

const wrap = (props: ChartProps, theme: ThemeName = 'light') => (
  <ThemeContext value={THEME_CONTEXT_VALUES[theme]}>
    <ChartWebViewAdapter {...props} />
  </ThemeContext>
);

// This is the first test, because the app reads the parts of the page only once.
it('says that it could not read its page, and reads it again', async () => {
  await renderScreen({}, wrap(line));
  fireEvent.press(await screen.findByText('Повторить'));
  await screen.findByTestId('chart');
  expect(lines).toMatchObject([{ level: 'error' }]);
});

it.each<[string, ChartProps, [width: number, height: number], number]>([
  ['as wide as its place', {}, [360, 270], 270],
  ['of another shape', { aspectRatio: 0.8 }, [360, 288], 288],
  ['drawn higher than it is shown', { height: 300, normalizedChartHeight: 322 }, [360, 300], 322],
  ['of a given width', { width: 200 }, [200, 150], 150],
])('sizes a chart that is %s', async (_name, props, size, height) => {
  const onLayoutChanged = jest.fn();
  render(wrap({ ...line, ...props, onLayoutChanged }));
  screen
    .UNSAFE_getAllByType(View)
    .filter(({ props: { onLayout } }) => Boolean(onLayout))
    .forEach((ruler) => fireEvent(ruler, 'layout', { nativeEvent: { layout: { width: 359.4 } } }));
  expect((await sentOptions()).chart).toEqual({ type: 'line', width: size[0], height });
  expect(onLayoutChanged).toHaveBeenLastCalledWith(...size);
});

it('lets the page draw once for each change', async () => {
  const { rerender } = render(wrap({ ...line, inlineCssStyles: 'b {}' }));
  callsOfCharts();
  await chartIsReady();
  expect(callsOfCharts()).toMatchObject([
    ['updateOptions', { series: line.series }],
    ['inlineStyles', 'b {}'],
  ]);

  const change = (props: ChartProps) => {
    rerender(wrap(props));
    return callsOfCharts();
  };
  const series = [{ data: [3] }];
  const options = { chart: { type: 'area' } } as const;
  expect(change(line)).toEqual([['inlineStyles', null]]);
  expect(change({ options, series })).toMatchObject([['updateOptions', { series }]]);
  expect(change({ options, series: line.series })).toEqual([['updateSeries', line.series]]);
  expect(change({ options, series: line.series, height: 50 })).toMatchObject([
    ['updateOptions', {}],
  ]);
});

it('sends a line once, and then only its id until it changes', async () => {
  const [own, market] = ['own', 'market'].map((id) => ({ id, data: [1, 2] }));
  const draw = (...series: object[]) => wrap({ ...line, series: series as ChartSeries });
  const { rerender } = render(draw(own!, market!));
  await chartIsReady();
  callsOfCharts();
  rerender(draw(market!));
  rerender(draw({ ...own! }, market!));
  expect(callsOfCharts()).toEqual([
    ['updateSeries', [{ id: 'market' }]],
    ['updateSeries', [own, { id: 'market' }]],
  ]);
  // A page that was loaded again knows nothing.
  expect(await sentOptions()).toMatchObject({ series: [own, market] });
});

it('gives everything to a page that was loaded again, for another theme or by the phone', async () => {
  const { rerender } = render(wrap(line));
  await chartIsReady();
  const page = () => screen.UNSAFE_getByType(WebView).props.source.html as string;
  const before = page();
  act(() => {
    screen.UNSAFE_getByType(WebView).props.onLoad();
  });
  expect(screen.queryByTestId('cover')).toBeNull();

  callsOfCharts();
  rerender(wrap({ ...line, options: { chart: { type: 'area' } } }, 'dark'));
  expect(page()).not.toBe(before);
  // Otherwise the light page would stay on the dark screen until the new one is there.
  expect(screen.getByTestId('cover')).toBeTruthy();
  expect(callsOfCharts()).toEqual([]);
  expect(await sentOptions()).toMatchObject({ chart: { type: 'area' }, series: line.series });
  expect(await sentOptions()).toMatchObject({ chart: { type: 'area' }, series: line.series });
});

it('draws nothing until there are options and series', async () => {
  const { rerender } = render(wrap({ options: line.options }));
  await chartIsReady();
  callsOfCharts();
  act(() => rerender(wrap(line)));
  expect(callsOfCharts()).toMatchObject([['updateOptions', { series: line.series }]]);
});
