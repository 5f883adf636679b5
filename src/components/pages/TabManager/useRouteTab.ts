import { useState } from 'react';

import { useRouteParamsCleaner, type ScreenProps } from '#/navigation/navigate';

const findId = (ids: readonly string[], wanted: string | undefined) =>
  ids.find((id) => id.toLowerCase() === wanted?.toLowerCase());

/**
 * Holds the open tab of a screen whose route can name one by the parameter `tab_id`, and returns the properties for its
 * `TabManager`. Each time that the route is opened, also while the screen is shown, its tab opens again; if there is no
 * such tab, the first one. The next visit without a `tab_id` begins with the first tab.
 */
export function useRouteTab(
  screen: ScreenProps<'market' | 'analytics' | 'autoinvest' | 'company' | 'bonuses-tabs'>,
  ids: readonly string[],
) {
  useRouteParamsCleaner(screen, 'tab_id');
  const { params } = screen.route;
  const [open, setOpen] = useState({ id: ids[0], params: undefined as typeof params });
  if (open.params !== params) {
    const wanted = params?.tab_id;
    setOpen({ id: wanted ? (findId(ids, wanted) ?? ids[0]) : open.id, params });
  }
  return { activeTabId: open.id, onChange: (id: string) => setOpen({ id, params }) };
}
