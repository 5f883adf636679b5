import { cloneElement, useMemo, useState } from 'react';

import type { PullToRefresh } from '#/platform/refreshControlTypes';

import { PageScroll } from '../BlankPage/PageScroll';

import { styleBuilder } from './styles';
import type { Tab } from './tabs';

const NO_REFRESH: PullToRefresh = { enabled: false, refreshing: false };

/**
 * The current tab in a scroll view of its own. It must be mounted anew for every tab, or the next tab would take over
 * the scroll position and the pull-to-refresh of the one before.
 */
export function ScrollingTab({ tab }: { tab: Tab }) {
  const styles = styleBuilder.use();
  const [refresh, setRefreshControl] = useState<PullToRefresh>();
  const content = useMemo(() => cloneElement(tab, { setRefreshControl }), [tab]);
  return (
    <PageScroll
      refresh={refresh ?? NO_REFRESH}
      contentStyle={[styles.scrolled, !tab.props.removePadding && styles.padded]}
    >
      {content}
    </PageScroll>
  );
}
