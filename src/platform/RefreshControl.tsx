import { RefreshControl as NativeControl } from 'react-native';

import type { RefreshControlProps } from './refreshControlTypes';

/**
 * The `refreshControl` of a scroll view. Pass one from the start, with `enabled={false}` if need be: on Android it
 * wraps the scroll view, so adding it later would mount the content anew and lose what was typed there.
 */
export function RefreshControl({
  enabled = true,
  color,
  backgroundColor,
  ...props
}: RefreshControlProps) {
  // iOS can't disable the control, so it is left out. No content is lost, because there the control wraps none.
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
