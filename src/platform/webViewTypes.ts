import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type WebViewHandle = {
  /** Runs a script in the page as it is now; one that comes before the page has loaded is lost. */
  injectScript: (script: string) => void;
};

/** A page that the app writes itself, or one that the platform serves. */
type Page =
  | { html: string; baseUrl?: string; address?: undefined }
  | { address: string; html?: undefined; baseUrl?: undefined };

export type WebViewProps = Page & {
  ref?: Ref<WebViewHandle>;
  /** Runs before anything of the page's own; what the page is to see, it puts on `window`. */
  firstScript?: string;
  /** A text that the page gave to `window.ReactNativeWebView.postMessage`. */
  onMessage?: (text: string) => void;
  onLoad?: () => void;
  onError?: (error: unknown) => void;
  /** Where a link would have led: the view itself stays on its page. */
  onLink?: (address: string) => void;
  scrollEnabled?: boolean;
  /** Whether the page is sent with the cookies of the app's own requests. */
  sharesCookies?: boolean;
  /** Whether old copies of what the page loads will do. */
  cached?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};
