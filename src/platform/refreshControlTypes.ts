import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Pulling a scroll view down to load what it shows again. */
export type PullToRefresh = {
  enabled?: boolean;
  /** The spinner shows exactly while this holds. */
  refreshing: boolean;
  onRefresh?: () => void;
};

export type RefreshControlProps = PullToRefresh & {
  /** Of the spinner. */
  color: string;
  /** Of the disc that the spinner turns on, where the system draws one. */
  backgroundColor: string;
  /** Given by the scroll view where it lies inside of its control; on iOS the control lies inside of it. */
  children?: ReactElement;
  style?: StyleProp<ViewStyle>;
};
