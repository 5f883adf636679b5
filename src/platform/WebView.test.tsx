import { act, render, screen } from '@testing-library/react-native';
import { WebView as NativeWebView } from 'react-native-webview';

import { mounted } from './__mocks__/react-native-webview';
import { WebView } from './WebView';
import type { WebViewProps } from './webViewTypes';

const WRITTEN = { html: '<p>Чат</p>', baseUrl: 'https://platform.example/chat' };
const SERVED = { address: 'https://platform.example/tests/7' };

it.each<[WebViewProps, string, 'stays' | 'is told']>([
  [WRITTEN, 'https://platform.example/chat', 'stays'],
  [WRITTEN, 'https://platform.example/login', 'is told'],
  [WRITTEN, 'tel:+70000000000', 'is told'],
  [{ html: '', baseUrl: 'https://platform.example' }, 'https://platform.example/', 'stays'],
  [{ html: '' }, 'about:blank', 'stays'],
  [SERVED, 'https://platform.example/tests/7/', 'stays'],
  [SERVED, 'https://platform.example.evil.example/', 'is told'],
])('%j: a way to %s %s', (page, url, outcome) => {
  const onLink = jest.fn();
  render(<WebView {...page} onLink={onLink} />);
  const { onShouldStartLoadWithRequest } = screen.UNSAFE_getByType(NativeWebView).props;
  expect(onShouldStartLoadWithRequest({ url })).toBe(outcome === 'stays');
  expect(onLink.mock.calls).toEqual(outcome === 'stays' ? [] : [[url]]);
});

it.each(['onContentProcessDidTerminate', 'onRenderProcessGone'])(
  'a page that the phone has ended begins anew (%s)',
  (event) => {
    render(<WebView {...WRITTEN} />);
    mounted.mockClear();
    act(() => void screen.UNSAFE_getByType(NativeWebView).props[event]({}));
    expect(mounted).toHaveBeenCalledTimes(1);
  },
);
