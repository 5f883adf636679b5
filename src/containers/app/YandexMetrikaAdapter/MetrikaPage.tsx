import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { log } from '#/log';
import { WebView } from '#/platform/WebView';
import type { WebViewHandle } from '#/platform/webViewTypes';
import { registerPageHitSender } from '#/routing/navigate';
import { settings } from '#/settings';
import { AnalyticsInstanceRef, deliverEvents, getEventsQueue } from '#/state/events';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { pageCall, receivePageMessage } from '#/utils/webBridge';

import { buildMetrikaAdapterMarkup } from './markup';

const TAG = 'YandexMetrikaAdapter';

const options = {
  selectors: { queue: getEventsQueue },
  dispatch: { deliver: deliverEvents },
} satisfies ConnectOptions;

function Page({ queue, deliver }: BoundProps<typeof options>) {
  const view = useRef<WebViewHandle>(null);
  const [isReady, setReady] = useState(false);
  const [html] = useState(() =>
    buildMetrikaAdapterMarkup({ counterId: settings.analyticsCounterId }),
  );
  const address = `${settings.platformAddress}/invest/application`;

  const tell = useCallback((method: string, value: unknown) => {
    view.current?.injectScript(pageCall('Adapter', method, value));
  }, []);

  useEffect(() => {
    const hit = (path: string) => tell('hit', `${address}/${path}`);
    AnalyticsInstanceRef.current = {
      hit,
      setUserParams: (params) => tell('setUserParams', params),
      setParams: (params) => tell('setParams', params),
    };
    registerPageHitSender(hit);
    return () => {
      AnalyticsInstanceRef.current = undefined;
      registerPageHitSender(undefined);
    };
  }, [tell, address]);

  useEffect(() => {
    if (isReady && queue.length > 0) {
      deliver((names) => tell('reachGoalList', names));
    }
  }, [isReady, queue, deliver, tell]);

  return (
    <View style={styles.corner} pointerEvents="none" aria-hidden>
      <WebView
        ref={view}
        html={html}
        baseUrl={address}
        onMessage={(text) => receivePageMessage(text, TAG, { ready: () => setReady(true) })}
        onError={(error) => log.error(`[${TAG}:WebView.error]`, error)}
        scrollEnabled={false}
        sharesCookies
        style={styles.page}
        testID="web-analytics"
      />
    </View>
  );
}

/** An invisible web page through which the app sends its reports to the web analytics. */
export const MetrikaPage = connectFunctionalComponent(Page, options);

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0, opacity: 0.001 },
  page: { width: 1, height: 1 },
});
