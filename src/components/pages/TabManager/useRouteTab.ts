import { useState } from 'react';

import { useRouteParamsCleaner, type ScreenProps } from '#/navigation/navigate';

const findId = (ids: readonly string[], wanted: string | undefined) =>
  ids.find((id) => id.toLowerCase() === wanted?.toLowerCase());

/**
 * Holds the open tab of a screen whose route can name one by the parameter `tab_id`, and returns the properties for its
 * `TabManager`. Each time that the route is opened, also while the screen is shown, its tab opens again; if there is no
 * such tab, the first one. The next visit without a `tab_id` begins with the first tab, and so does another `item`, if the
 * screen shows one of many things.
 */
export function useRouteTab(
  screen: ScreenProps<'market' | 'analytics' | 'autoinvest' | 'company' | 'bonuses-tabs'>,
  ids: readonly string[],
  item?: number,
) {
  useRouteParamsCleaner(screen, 'tab_id');
  const { params } = screen.route;
  const [open, setOpen] = useState({ id: ids[0], item, params: undefined as typeof params });
  if (open.params !== params) {
    const wanted = params?.tab_id;
    const unnamed = open.item === item ? open.id : ids[0];
    setOpen({ id: wanted ? (findId(ids, wanted) ?? ids[0]) : unnamed, item, params });
  }
  return { activeTabId: open.id, onChange: (id: string) => setOpen({ id, item, params }) };
}
