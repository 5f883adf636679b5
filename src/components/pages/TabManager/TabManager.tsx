import { memo, useDeferredValue, useMemo, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { navigationRef, trackNavigationChange } from '#/routing/navigate';

import { ScrollingTab } from './ScrollingTab';
import { styleBuilder } from './styles';
import { findTab, tabsOf, type Tab } from './tabs';
import { TabStrip } from './TabStrip';
import { useCurrentTab } from './useCurrentTab';

export type TabManagerProps = {
  /** The open tab. Without `onChange`, a press opens another one until this property changes. */
  activeTabId?: string;
  /** Called with the pressed tab. If given, only the owner opens another tab, by changing `activeTabId`. */
  onChange?: (id: string) => void;
  itemsType?: 'link' | 'button';
  /** Keeps a strip of buttons from filling the screen. */
  noPadding?: boolean;
  /** Given to a strip that is a page's title. It has no effect, because the labels of all strips are equally bold. */
  boldItems?: boolean;
  /** Style of every button in the strip. */
  style?: StyleProp<ViewStyle>;
  white?: boolean;
  /** Controls at the right end of the strip. */
  actions?: ReactNode;
  noContent?: boolean;
  tabItemsContainerStyles?: StyleProp<ViewStyle>;
  tabContentStyles?: StyleProp<ViewStyle>;
  /** `TabContainer`s, in the order of the strip. */
  children?: ReactNode;
};

/** A strip of tabs, and below it the content of the current one; the others aren't mounted. */
export function TabManager({
  activeTabId,
  onChange,
  itemsType,
  noPadding,
  style,
  white,
  actions,
  noContent,
  tabItemsContainerStyles,
  tabContentStyles,
  children,
}: TabManagerProps) {
  const styles = styleBuilder.use();
  const tabs = useMemo(() => tabsOf(children), [children]);
  const [currentId, setCurrentId] = useCurrentTab(activeTabId, typeof onChange === 'function');
  // The strip answers a press at once; the content follows as soon as it is drawn.
  const shown = findTab(tabs, useDeferredValue(currentId));
  const isFullScreen = itemsType === 'button' && !noPadding;

  const press = (id: string) => {
    setCurrentId(id);
    onChange?.(id);
    const route = navigationRef.current?.getCurrentRoute();
    if (route) {
      trackNavigationChange(route.name, { tabName: id });
    }
  };

  const isPadded =
    shown && !shown.props.removePadding && (itemsType === 'link' || shown.props.withoutScroll);
  return (
    <View style={[styles.manager, white && styles.manager__white, isFullScreen && styles.fill]}>
      <TabStrip
        tabs={tabs}
        current={findTab(tabs, currentId)}
        areButtons={itemsType === 'button'}
        isFullScreen={isFullScreen}
        actions={actions}
        style={tabItemsContainerStyles}
        buttonStyle={style}
        onPress={press}
      />
      {!noContent && (
        <View
          style={[
            isFullScreen ? styles.fill : styles.belowStrip,
            isPadded && styles.padded,
            tabContentStyles,
          ]}
        >
          {shown && <ShownTab key={shown.props.id} tab={shown} isFullScreen={isFullScreen} />}
        </View>
      )}
    </View>
  );
}

/** Memoised, so that a press redraws the strip at once and needn't wait for the content. */
const ShownTab = memo(function ShownTab({
  tab,
  isFullScreen,
}: {
  tab: Tab;
  isFullScreen: boolean;
}) {
  return isFullScreen && !tab.props.withoutScroll ? <ScrollingTab tab={tab} /> : tab;
});
