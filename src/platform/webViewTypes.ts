import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type WebViewHandle = {
  /** Runs a script in the current page. Nothing happens if the page hasn't loaded yet. */
  injectScript: (script: string) => void;
};

/** A page that the app writes itself, or one that the platform serves. */
type Page =
  | { html: string; baseUrl?: string; address?: undefined }
  | { address: string; html?: undefined; baseUrl?: undefined };

export type WebViewProps = Page & {
  ref?: Ref<WebViewHandle>;
  /** A script that runs before the page's own scripts. They see only what it puts on `window`. */
  firstScript?: string;
  /** Gets each text that the page passes to `window.ReactNativeWebView.postMessage`. */
  onMessage?: (text: string) => void;
  onLoad?: () => void;
  onError?: (error: unknown) => void;
  /** Gets the address of a pressed link that leads away from the page. The view itself doesn't follow it. */
  onLink?: (address: string) => void;
  scrollEnabled?: boolean;
  /** Whether the page's requests carry the cookies of the app's own requests. */
  sharesCookies?: boolean;
  /** Whether the page may be loaded from the phone's cache, even if the copy there is outdated. */
  cached?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * What screen readers call the frame around the page in a browser; the `testID` if left out. With an empty text they
   * only say what is in the page.
   */
  title?: string;
};
