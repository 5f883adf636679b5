import { TabActions, TabRouter, useNavigationBuilder } from '@react-navigation/native';
import { memo, useDeferredValue, type ReactNode } from 'react';
import { View } from 'react-native';

import { AnalyticsScreen } from '#/containers/analytics/AnalyticsScreen/AnalyticsScreen';
import { HomeScreenV2 } from '#/containers/home/HomeScreen/HomeScreenV2';
import { MarketScreen } from '#/containers/market/MarketScreen/MarketScreen';
import { PortfolioScreen } from '#/containers/portfolio/PortfolioScreen/PortfolioScreen';
import { SupportScreen } from '#/containers/support/SupportScreen/SupportScreen';
import { TAB_ROUTES, type TabName } from '#/routing/routes';
import { useBadgeCount } from '#/state/badge';
import { useUnreadMessages } from '#/state/jivo/useUnreadMessages';
import { common } from '#/theme';

import { screensOf } from './screensOf';
import { TabBar } from './TabBar/TabBar';

const ROUTES = screensOf(TAB_ROUTES, {
  home: () => HomeScreenV2,
  market: () => MarketScreen,
  portfolio: () => PortfolioScreen,
  analytics: () => AnalyticsScreen,
  chat: () => SupportScreen,
});

type Screen = { route: { key: string }; render(): ReactNode };

/** Memoised, so that the last screen isn't drawn anew while it waits for the next one. */
const ShownScreen = memo(function ShownScreen({ screen }: { screen: Screen }) {
  return <View style={common.d_flex__1}>{screen.render()}</View>;
});

/**
 * Leaves the last screen in sight until the new one is drawn, so that the tab bar answers a press at once. This is a
 * component of its own, because a deferred value has its component drawn twice.
 */
function LatestScreen({ screen }: { screen: Screen }) {
  const shown = useDeferredValue(screen);
  return <ShownScreen key={shown.route.key} screen={shown} />;
}

/** Draws the current tab only: the screen of a tab is removed when the investor leaves the tab. */
function TabNavigator({ children }: { children: ReactNode }) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, {
    backBehavior: 'history',
    children,
  });
  const current = state.routes[state.index];
  const screen = current && descriptors[current.key];
  const badges = { home: useBadgeCount('home/*'), chat: useUnreadMessages() };

  function open(name: TabName) {
    // Two quick presses may come before the tab bar is drawn anew, so the tab drawn as the current one may be left already.
    const { routes, index, key } = navigation.getState();
    if (routes[index]?.name !== name) {
      // `jumpTo` would drop the tab's parameters, so they are passed on. Its screen may have removed some.
      const params = routes.find((route) => route.name === name)?.params;
      navigation.dispatch({ ...TabActions.jumpTo(name, params), target: key });
    }
  }

  return render(
    <View style={common.d_flex__1}>
      {screen && <LatestScreen screen={screen} />}
      <TabBar current={current?.name} badges={badges} onPress={open} />
    </View>,
  );
}

/** The tabs of a signed-in investor. */
export const PrivateTabScreens = () => <TabNavigator>{ROUTES}</TabNavigator>;
