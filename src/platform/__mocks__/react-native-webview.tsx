import { useEffect, useImperativeHandle, type Ref } from 'react';
import { View, type ViewProps } from 'react-native';

type Handle = { injectJavaScript: (script: string) => void };

/** What the app has injected, by any web view. */
export const injectJavaScript = jest.fn<void, [string]>();

/** Called once by each web view. */
export const mounted = jest.fn<void, []>();

/** The web view of the phone that tests run on: it loads nothing. Jest puts it in place of the package by itself. */
export function WebView({ ref, ...props }: ViewProps & { ref?: Ref<Handle> }) {
  useImperativeHandle(ref, () => ({ injectJavaScript }), []);
  useEffect(() => mounted(), []);
  return <View {...props} />;
}
