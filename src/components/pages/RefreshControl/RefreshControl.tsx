import { RefreshControl as PlatformControl } from '#/platform/RefreshControl';
import type { RefreshControlProps } from '#/platform/refreshControlTypes';
import { COLOR_BACKGROUND_LIGHT__THEMED, COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';

/** The `refreshControl` of any scroll view or list, in the colours of the theme. */
export function RefreshControl(props: Omit<RefreshControlProps, 'color' | 'backgroundColor'>) {
  const { choose } = useThemeContext();
  return (
    <PlatformControl
      {...props}
      color={choose(COLOR_PRIMARY__THEMED)}
      backgroundColor={choose(COLOR_BACKGROUND_LIGHT__THEMED)}
    />
  );
}
