import { useState } from 'react';

import { useRouteParamsCleaner, type ScreenProps } from '#/routing/navigate';

const findId = (ids: readonly string[], wanted: string | undefined) =>
  ids.find((id) => id.toLowerCase() === wanted?.toLowerCase());

type Options = {
  /** The parameter of the route that names the tab. */
  param?: 'tab_id' | 'page_id';
  /**
   * The key of what the tabs belong to, if the screen can show more than one thing. Another one begins with the tab that
   * the route names, or else with the first tab.
   */
  item?: number | string;
};

/**
 * Holds the open tab of a screen whose route can name one by a parameter, and returns the properties for its
 * `TabManager`. Each time that the route is opened, also while the screen is shown, its tab opens again; if there is no
 * such tab, the first one. The next visit without this parameter begins with the first tab.
 */
export function useRouteTab(
  screen: ScreenProps<'market' | 'analytics' | 'autoinvest' | 'company' | 'bonuses-tabs'>,
  ids: readonly string[],
  { param = 'tab_id', item }: Options = {},
) {
  useRouteParamsCleaner(screen, param);
  const { params } = screen.route;
  const [open, setOpen] = useState({ id: ids[0], item, params: undefined as typeof params });
  if (open.params !== params || open.item !== item) {
    const wanted = { page_id: undefined, ...params }[param];
    // A route may name a tab alone, and then means one of the first page.
    const unnamed = param === 'tab_id' && open.item === item ? open.id : ids[0];
    setOpen({ id: wanted ? (findId(ids, wanted) ?? ids[0]) : unnamed, item, params });
  }
  return { activeTabId: open.id, onChange: (id: string) => setOpen({ id, item, params }) };
}
