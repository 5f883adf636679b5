import { useEffect, useImperativeHandle, type Ref } from 'react';
import { View, type ViewProps } from 'react-native';

type Handle = { injectJavaScript: (script: string) => void };

/** Gets every script that the app runs in any web view. */
export const injectJavaScript = jest.fn<void, [string]>();

/** Called whenever a web view is mounted. */
export const mounted = jest.fn<void, []>();

/** A web view for tests, which loads nothing. Jest uses this file in place of the package by itself. */
export function WebView({ ref, ...props }: ViewProps & { ref?: Ref<Handle> }) {
  useImperativeHandle(ref, () => ({ injectJavaScript }), []);
  useEffect(() => mounted(), []);
  return <View {...props} />;
}
