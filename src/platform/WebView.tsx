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
  // A phone that is short of memory ends the page, mostly while the app is in the background. The view would then stay
  // blank, so a new key mounts it again.
  const [life, setLife] = useState(1);
  const beginAnew = () => setLife((last) => last + 1);
  const servedScript = props.address && onlyOnce(firstScript);

  useImperativeHandle(
    ref,
    () => ({
      // The script must end with a plain value such as `true`: iOS reports an error for values that it can't hand over.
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
        injectedJavaScriptBeforeContentLoaded={servedScript}
        onMessage={({ nativeEvent }) => {
          // Frames of other sites inside the page can send messages, too. Android names only the sender's site.
          if (siteOf(nativeEvent.url) === siteOf(props.address ?? props.baseUrl)) {
            onMessage?.(nativeEvent.data);
          }
        }}
        onLoad={() => {
          // Android may leave the first script out while a page loads from an address.
          if (servedScript) {
            view.current?.injectJavaScript(`${servedScript}\n;true;`);
          }
          onLoad?.();
        }}
        onHttpError={({ nativeEvent }) => onError?.(nativeEvent)}
        onError={(event) => {
          // Without this, the package covers the view with an English error text.
          event.preventDefault();
          onError?.(event.nativeEvent);
        }}
        // Every address must reach the check below. Otherwise the package would open another app for those that it
        // doesn't know, such as "tel:".
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={(request) => {
          // iOS asks about frames inside the page, too. They may load what they like.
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

/** Lets a script run in a page once, however often it is injected. */
const onlyOnce = (script: string) =>
  `if (!window.hasFirstScript) { window.hasFirstScript = true;\n${script}\n}`;

/**
 * Whether the view itself may open an address. A page written by the app never leads elsewhere; a page served by the
 * platform may lead to others on the same site.
 */
function isOwnAddress(url: string, { address, baseUrl }: WebViewProps): boolean {
  return address === undefined
    ? url.startsWith('about:') || withoutSlash(url) === withoutSlash(baseUrl)
    : siteOf(url) === siteOf(address);
}

/** The system adds a slash to an address that has no path. */
const withoutSlash = (url = '') => url.replace(/\/$/, '');

/** The site of an address; undefined for a page that the app wrote without a base address. */
const siteOf = (url = '') => /^https?:\/\/[^/?#]+/i.exec(url)?.[0].toLowerCase();
