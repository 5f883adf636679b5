import type { ViewProps } from 'react-native';

/**
 * Lets a view wait as it is while another one stands in its place. With `display: 'none'` an iPhone would take down all
 * that is in it and an Android give it no size: open screens, web pages and places in long lists would be lost.
 */
export const COVERED_VIEW: ViewProps = {
  style: { position: 'absolute', top: 30_000, width: '100%', height: '100%' },
  pointerEvents: 'none',
  'aria-hidden': true,
};
