import type { ViewProps } from 'react-native';

/**
 * Properties that hide a view while another one stands in its place, without losing its state. With `display: 'none'`,
 * iOS would remove the view's content and Android would give it no size: open screens, web pages and scroll positions
 * would be lost.
 */
export const COVERED_VIEW: ViewProps = {
  style: { position: 'absolute', top: 30_000, width: '100%', height: '100%' },
  pointerEvents: 'none',
  'aria-hidden': true,
};
