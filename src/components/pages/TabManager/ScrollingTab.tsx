import { cloneElement, useMemo, useState } from 'react';

import type { PullToRefresh } from '#/platform/refreshControlTypes';

import { PageScroll } from '../BlankPage/PageScroll';

import { styleBuilder } from './styles';
import type { Tab } from './tabs';

const NO_REFRESH: PullToRefresh = { enabled: false, refreshing: false };

/**
 * The current tab on a page of its own. Mounted anew for every tab, so that neither the place it was scrolled to nor
 * its pull-to-refresh passes from one to the next.
 */
export function ScrollingTab({ tab }: { tab: Tab }) {
  const styles = styleBuilder.use();
  const [refresh, setRefreshControl] = useState<PullToRefresh>();
  const content = useMemo(() => cloneElement(tab, { setRefreshControl }), [tab]);
  return (
    <PageScroll
      refresh={refresh ?? NO_REFRESH}
      contentStyle={!tab.props.removePadding && styles.padded}
    >
      {content}
    </PageScroll>
  );
}
