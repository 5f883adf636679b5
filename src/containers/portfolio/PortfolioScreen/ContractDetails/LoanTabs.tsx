import { Children, type ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';

import { TabManager } from '#/components/pages/TabManager/TabManager';

import { AROUND_DETAILS, styleBuilder, TAB_GAP } from './styles';

/** Points of a fourth tab that can be seen beside the first three, so that the investor finds it. */
const NEXT_TAB = 14;

function useTabWidth(count: number) {
  const width = useWindowDimensions().width - AROUND_DETAILS;
  const besides = count > 3 ? 3 * TAB_GAP + NEXT_TAB : 2 * TAB_GAP;
  return Math.floor((width - besides) / 3);
}

/** The tabs in the opened card of a loan. Three of them fill its width. The children are `TabContainer`s. */
export function LoanTabs({ activeTabId, children }: { activeTabId: string; children: ReactNode }) {
  const styles = styleBuilder.use();
  const width = useTabWidth(Children.toArray(children).length);
  return (
    <TabManager
      activeTabId={activeTabId}
      itemsType="button"
      noPadding
      style={[styles.tabButton, { width }]}
      tabItemsContainerStyles={styles.strip}
      tabContentStyles={styles.tab}
    >
      {children}
    </TabManager>
  );
}
