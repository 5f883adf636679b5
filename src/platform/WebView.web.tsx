import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';

import { FRAME_SCRIPT, type FrameMessage } from './frameScript';
import { withBaseUrl, withFirstScript } from './pageText';
import type { WebViewProps } from './webViewTypes';

/** A web page inside a screen: a frame that runs scripts, but reaches neither the app nor its storage. */
export function WebView(props: WebViewProps) {
  const { ref, firstScript = '', onMessage, onLoad, onLink, style, testID, title = testID } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const html = useHtml(props);

  useImperativeHandle(
    ref,
    () => ({
      // The asterisk is needed because the frame has no origin that could be named as the receiver.
      injectScript: (script) => frame.current?.contentWindow?.postMessage({ script }, '*'),
    }),
    [],
  );

  // This is a layout effect, because an effect after painting could miss the page's first message.
  useLayoutEffect(() => {
    const receive = ({ source, data }: MessageEvent<unknown>) => {
      const { text, link } = Object(data) as FrameMessage;
      if (source !== frame.current?.contentWindow) {
        return;
      }
      if (typeof text === 'string') {
        onMessage?.(text);
      } else if (typeof link === 'string') {
        onLink?.(link);
      }
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [onMessage, onLink]);

  return (
    <View style={style} testID={testID}>
      {html !== undefined && (
        <iframe
          ref={frame}
          title={title || undefined}
          role={title ? undefined : 'none'}
          sandbox="allow-scripts"
          srcDoc={withFirstScript(html, `${FRAME_SCRIPT}\n${firstScript}`)}
          onLoad={onLoad}
          scrolling={props.scrollEnabled === false ? 'no' : 'auto'}
          style={{ flex: 1, border: 0 }}
        />
      )}
    </View>
  );
}

/**
 * The text of the page to show. Browsers don't let the app add a script to a page from another address, so a page of
 * the platform's is fetched and then shown like one that the app wrote.
 */
function useHtml({ html, baseUrl, address, onError }: WebViewProps): string | undefined {
  const [served, setServed] = useState<string>();
  const fail = useEffectEvent((error: unknown) => onError?.(error));

  useEffect(() => {
    if (address === undefined) {
      return undefined;
    }
    const fetching = new AbortController();
    fetch(address, { signal: fetching.signal })
      .then((answer) => {
        if (!answer.ok) {
          throw new Error(`${address} was answered with ${answer.status}`);
        }
        return answer.text();
      })
      .then(setServed)
      .catch((error) => fetching.signal.aborted || fail(error));
    return () => fetching.abort();
  }, [address]);

  const text = html ?? served;
  const base = baseUrl ?? address;
  return text !== undefined && base !== undefined ? withBaseUrl(text, base) : text;
}
