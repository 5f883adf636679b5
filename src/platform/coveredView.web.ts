import type { ViewProps } from 'react-native';

/**
 * Properties that hide a view while another one stands in its place. Browsers keep the state of hidden content, and the
 * keyboard can't reach it.
 */
export const COVERED_VIEW: ViewProps = { style: { display: 'none' } };
