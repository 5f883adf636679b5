/*
 * Lays out the visible tabs in a row that scrolls sideways, with optional controls after them. The
 * owner passes the current tab and gets the id of a pressed one back. Measurements of the strip
 * and of every drawn tab go to `useCurrentInView`, which scrolls the current tab into sight.
 */
import type { ReactNode } from 'react';
import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';

import { styleBuilder } from './styles';
import { TabButton, TabLink } from './TabItem';
import type { Tab } from './tabs';
import { useCurrentInView } from './useCurrentInView';

type Props = {
  tabs: readonly Tab[];
  /**
   * Must be an element of `tabs` itself, because it is compared by identity. It may be undefined
   * or a hidden tab, and then no entry is highlighted.
   */
  current: Tab | undefined;
  areButtons: boolean;
  /** Leaves space before the first tab, because the strip begins at the edge of the screen. */
  isFullScreen: boolean;
  /**
   * Scrolls along with the tabs. A spacer pushes it to the right end while the row is narrower
   * than the screen.
   */
  actions: ReactNode;
  style: StyleProp<ViewStyle>;
  buttonStyle: StyleProp<ViewStyle>;
  onPress: (id: string) => void;
};

export function TabStrip({
  tabs,
  current,
  areButtons,
  isFullScreen,
  actions,
  style,
  buttonStyle,
  onPress,
}: Props) {
  const styles = styleBuilder.use();
  const { stripProps, onTabLayout } = useCurrentInView(current?.props.id);
  return (
    <View style={[styles.strip, style]}>
      <ScrollView
        {...stripProps}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.items}
        keyboardShouldPersistTaps="handled"
      >
        <View style={styles.tabs} accessibilityRole="tablist">
          {tabs.map((tab, index) => {
            const { id, title, icon, badge, visible = true } = tab.props;
            const item = {
              title,
              icon,
              badge,
              isCurrent: tab === current,
              onPress: () => onPress(id),
            };
            // The measured view must stay a direct child of the row, which starts at the left edge
            // of the scrolled content. Only then does its `x` serve as a scroll position.
            return (
              visible && (
                <View
                  key={id}
                  style={isFullScreen && index === 0 && styles.item__first}
                  onLayout={(event) => onTabLayout(id, event)}
                >
                  {areButtons ? <TabButton {...item} style={buttonStyle} /> : <TabLink {...item} />}
                </View>
              )
            );
          })}
        </View>
        {Boolean(actions) && (
          <>
            <View style={styles.spacer} />
            <View style={styles.actions}>{actions}</View>
          </>
        )}
      </ScrollView>
    </View>
  );
}
