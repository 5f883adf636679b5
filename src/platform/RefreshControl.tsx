import { RefreshControl as NativeControl } from 'react-native';

import type { RefreshControlProps } from './refreshControlTypes';

/**
 * The `refreshControl` of a scroll view. Give it one from the start, switched off if need be: around the scroll view, a
 * control that comes later would draw the whole content anew, and what was typed in it would be lost.
 */
export function RefreshControl({
  enabled = true,
  color,
  backgroundColor,
  ...props
}: RefreshControlProps) {
  // iOS can't switch a control off, but there it has no content to lose.
  if (!enabled && !props.children) {
    return null;
  }
  return (
    <NativeControl
      {...props}
      enabled={enabled}
      tintColor={color}
      colors={[color]}
      progressBackgroundColor={backgroundColor}
    />
  );
}
