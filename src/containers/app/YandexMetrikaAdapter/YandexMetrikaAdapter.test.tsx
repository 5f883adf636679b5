import { act, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { WebView } from 'react-native-webview';

import { injectJavaScript } from '#/platform/__mocks__/react-native-webview';
import { trackNavigationChange } from '#/routing/navigate';
import { settings } from '#/settings';
import { AnalyticsInstanceRef, getEventsQueue, sendSimpleEvent } from '#/state/events';
import { renderScreen } from '#test/renderScreen';
import { useLog } from '#test/testStore';

import * as markup from './markup';
import { YandexMetrikaAdapter } from './YandexMetrikaAdapter';

const lines = useLog();

/** What the app has told the page, as `[method, argument]`. */
const calls = () =>
  injectJavaScript.mock.calls.map(([script]) => {
    const [, method, argument = ''] = /Adapter\.(\w+)\((.*)\);/.exec(script) ?? [];
    return [method, JSON.parse(argument)];
  });

async function openAdapter() {
  injectJavaScript.mockReset();
  const app = await renderScreen({}, <YandexMetrikaAdapter />);
  const post = (message: string) =>
    act(() => {
      screen
        .UNSAFE_getByType(WebView)
        .props.onMessage({ nativeEvent: { url: settings.platformAddress, data: message } });
    });
  return { ...app, post };
}

it('sends each goal once and in order, but none before the page is ready', async () => {
  const { store, dispatch, post } = await openAdapter();
  ['first', 'second', 'first'].forEach((name) => dispatch(sendSimpleEvent(name)));
  await screen.findByTestId('web-analytics', { includeHiddenElements: true });
  post('no JSON');
  expect(calls()).toEqual([]);

  // This goal is reached just while the others are handed to the page.
  injectJavaScript.mockImplementationOnce(() => void store.dispatch(sendSimpleEvent('late')));
  post('{"id":"ready"}');
  await waitFor(() => expect(calls()).toHaveLength(2));
  dispatch(sendSimpleEvent('last'));
  expect(calls()).toEqual([
    ['reachGoalList', ['first', 'second', 'first']],
    ['reachGoalList', ['late']],
    ['reachGoalList', ['last']],
  ]);
  expect(getEventsQueue(store.getState())).toEqual([]);
});

it('reports screens and the investor until it is removed', async () => {
  const { unmount } = await openAdapter();
  await waitFor(() => expect(AnalyticsInstanceRef.current).toBeDefined());
  trackNavigationChange('market', { tabName: 'requests' });
  AnalyticsInstanceRef.current?.setUserParams({ UserID: 'investor_1017' });
  AnalyticsInstanceRef.current?.setParams({ groups: ['a'] });
  unmount();
  trackNavigationChange('home');
  expect(AnalyticsInstanceRef.current).toBeUndefined();
  expect(calls()).toEqual([
    ['hit', 'http://127.0.0.1:8080/invest/application/market/requests'],
    ['setUserParams', { UserID: 'investor_1017' }],
    ['setParams', { groups: ['a'] }],
  ]);
});

it('leaves the rest of the screen alone if its page is broken', async () => {
  jest.spyOn(markup, 'buildMetrikaAdapterMarkup').mockImplementation(() => {
    throw new Error('broken');
  });
  await renderScreen(
    {},
    <>
      <Text>Рынок</Text>
      <YandexMetrikaAdapter />
    </>,
  );
  await waitFor(() => expect(lines.some(({ level }) => level === 'error')).toBe(true));
  expect(screen.getByText('Рынок')).toBeVisible();
});
