import { useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';

import { withFirstScript } from './pageText';
import type { WebViewProps } from './webViewTypes';

/** A web page inside a screen. */
export function WebView(props: WebViewProps) {
  const { ref, firstScript = '', onMessage, onLoad, onError, onLink, style, testID } = props;
  const { scrollEnabled = true, sharesCookies = false, cached = true } = props;
  const view = useRef<NativeWebView>(null);
  // A phone short of memory ends the page, mostly while the app is away, and would show nothing in its place.
  const [life, setLife] = useState(1);
  const beginAnew = () => setLife((last) => last + 1);

  useImperativeHandle(
    ref,
    () => ({
      // iOS reports an error when it can't hand over a script's last value.
      injectScript: (script) => view.current?.injectJavaScript(`${script}\n;true;`),
    }),
    [],
  );

  return (
    <View style={style} testID={testID}>
      <NativeWebView
        key={life}
        ref={view}
        onContentProcessDidTerminate={beginAnew}
        onRenderProcessGone={beginAnew}
        source={
          props.address === undefined
            ? { html: withFirstScript(props.html, firstScript), baseUrl: props.baseUrl }
            : { uri: props.address }
        }
        injectedJavaScriptBeforeContentLoaded={props.address && firstScript}
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
        onLoad={onLoad}
        onError={(event) => {
          // Else a page of English error texts covers the view.
          event.preventDefault();
          onError?.(event.nativeEvent);
        }}
        // Else addresses of other kinds open other apps unasked.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={(request) => {
          // Only iOS asks about frames inside the page as well.
          const isInnerFrame = 'isTopFrame' in request && !request.isTopFrame;
          const stays = isInnerFrame || isOwnAddress(request.url, props);
          if (!stays) {
            onLink?.(request.url);
          }
          return stays;
        }}
        onOpenWindow={({ nativeEvent }) => onLink?.(nativeEvent.targetUrl)}
        allowFileAccess={false}
        scrollEnabled={scrollEnabled}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={scrollEnabled}
        overScrollMode="never"
        sharedCookiesEnabled={sharesCookies}
        cacheMode={cached ? 'LOAD_CACHE_ELSE_NETWORK' : 'LOAD_NO_CACHE'}
        style={{ backgroundColor: 'transparent' }}
      />
    </View>
  );
}

/** A page that the app wrote stays where it is; one of the platform's may lead on within its site. */
function isOwnAddress(url: string, { address, baseUrl }: WebViewProps): boolean {
  return address === undefined
    ? url.startsWith('about:') || withoutSlash(url) === withoutSlash(baseUrl)
    : siteOf(url) === siteOf(address);
}

/** The system adds a slash to an address that has no path. */
const withoutSlash = (url = '') => url.replace(/\/$/, '');

const siteOf = (url: string) => /^https?:\/\/[^/?#]+/i.exec(url)?.[0].toLowerCase();
