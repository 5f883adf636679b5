import { runInNewContext } from 'node:vm';

import { act, render, screen } from '@testing-library/react-native';
import { WebView as NativeWebView } from 'react-native-webview';

import { injectJavaScript, mounted } from './__mocks__/react-native-webview';
import { WebView } from './WebView';
import type { WebViewProps } from './webViewTypes';

const WRITTEN_BY_APP = { html: '<p>Чат</p>', baseUrl: 'https://platform.example/chat' };
const SERVED_BY_PLATFORM = { address: 'https://platform.example/tests/7' };

/** Lets the page lead to an address. Returns whether the view loads it, and which links the app got. */
function lead(page: WebViewProps, url: string) {
  const onLink = jest.fn<void, [string]>();
  render(<WebView {...page} onLink={onLink} />);
  const { onShouldStartLoadWithRequest } = screen.UNSAFE_getByType(NativeWebView).props;
  const isLoaded: unknown = onShouldStartLoadWithRequest({ url });
  return { isLoaded, links: onLink.mock.calls.flat() };
}

it.each<[string, WebViewProps, string]>([
  ['the address of a page that the app wrote', WRITTEN_BY_APP, 'https://platform.example/chat'],
  [
    'the same address with the slash that phones add',
    { html: '', baseUrl: 'https://platform.example' },
    'https://platform.example/',
  ],
  ['a page without an address', { html: '' }, 'about:blank'],
  ['another page of the same site', SERVED_BY_PLATFORM, 'https://platform.example/tests/7/'],
])('the view itself loads %s', (_name, page, url) => {
  expect(lead(page, url)).toEqual({ isLoaded: true, links: [] });
});

it.each<[string, WebViewProps, string]>([
  [
    'another address than that of the written page',
    WRITTEN_BY_APP,
    'https://platform.example/login',
  ],
  ['a phone number', WRITTEN_BY_APP, 'tel:+70000000000'],
  [
    "a site whose name only begins like the platform's",
    SERVED_BY_PLATFORM,
    'https://platform.example.evil.example/',
  ],
])('a link to %s is left to the app', (_name, page, url) => {
  expect(lead(page, url)).toEqual({ isLoaded: false, links: [url] });
});

it.each([
  ['iOS', 'onContentProcessDidTerminate'],
  ['Android', 'onRenderProcessGone'],
])('a page that %s has ended for lack of memory is loaded again', (_system, event) => {
  render(<WebView {...WRITTEN_BY_APP} />);
  mounted.mockClear();
  act(() => void screen.UNSAFE_getByType(NativeWebView).props[event]({}));
  expect(mounted).toHaveBeenCalledTimes(1);
});

it.each<[string, WebViewProps, string[], string[]]>([
  [
    'a page that the platform serves',
    SERVED_BY_PLATFORM,
    ['https://platform.example/tests/7#2'],
    ['https://evil.example/', ''],
  ],
  [
    'a page that the app wrote for an address',
    WRITTEN_BY_APP,
    // Android gives only the first part of the address.
    ['https://platform.example/chat', 'https://platform.example'],
    ['https://evil.example/chat', 'https://platform.example.evil.example', 'about:blank', 'null'],
  ],
  [
    'a page without an address',
    { html: '' },
    ['about:blank', 'null', ''],
    ['https://evil.example/'],
  ],
])('the app hears %s, but no frame of another site in it', (_name, page, own, foreign) => {
  const onMessage = jest.fn();
  render(<WebView {...page} onMessage={onMessage} />);
  const view = screen.UNSAFE_getByType(NativeWebView).props;
  for (const url of [...foreign, ...own]) {
    view.onMessage({ nativeEvent: { url, data: url } });
  }
  expect(onMessage.mock.calls.flat()).toEqual(own);
});

it('the first script of a served page runs once, though it is injected again for phones that left it out', () => {
  render(<WebView {...SERVED_BY_PLATFORM} firstScript="window.runs += 1;" />);
  const page = screen.UNSAFE_getByType(NativeWebView).props;
  injectJavaScript.mockClear();
  page.onLoad();
  const again = injectJavaScript.mock.lastCall?.[0] ?? '';
  const runsOf = (...scripts: string[]) => {
    const window = { runs: 0 };
    scripts.forEach((script) => runInNewContext(script, { window }));
    return window.runs;
  };
  expect([runsOf(again), runsOf(page.injectedJavaScriptBeforeContentLoaded, again)]).toEqual([
    1, 1,
  ]);
});
