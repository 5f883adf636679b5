import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Settings of the pull to refresh, by which an investor loads a scroll view's content again. */
export type PullToRefresh = {
  enabled?: boolean;
  /** The spinner is shown for as long as this is true. */
  refreshing: boolean;
  onRefresh?: () => void;
};

export type RefreshControlProps = PullToRefresh & {
  /** The colour of the spinner. */
  color: string;
  /** The colour of the disc behind the spinner, which iOS doesn't draw. */
  backgroundColor: string;
  /** The scroll view itself, which React Native passes in where the control wraps it: on Android and in the browser. */
  children?: ReactElement;
  style?: StyleProp<ViewStyle>;
};
