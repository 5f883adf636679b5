import { TabActions, TabRouter, useNavigationBuilder } from '@react-navigation/native';
import { memo, useDeferredValue, type ReactNode } from 'react';
import { View } from 'react-native';

import { AnalyticsScreen } from '#/containers/analytics/AnalyticsScreen/AnalyticsScreen';
import { HomeScreenV2 } from '#/containers/home/HomeScreen/HomeScreenV2';
import { MarketScreen } from '#/containers/market/MarketScreen/MarketScreen';
import { PortfolioScreen } from '#/containers/portfolio/PortfolioScreen/PortfolioScreen';
import { SupportScreen } from '#/containers/support/SupportScreen/SupportScreen';
import { useBadgeCount } from '#/state/badge';
import { useUnreadMessages } from '#/state/jivo/useUnreadMessages';
import { common } from '#/theme';

import { TAB_ROUTES } from './routes';
import { screensOf } from './screensOf';
import { TabBar } from './TabBar/TabBar';

const ROUTES = screensOf(TAB_ROUTES, {
  home: () => HomeScreenV2,
  market: () => MarketScreen,
  portfolio: () => PortfolioScreen,
  analytics: () => AnalyticsScreen,
  chat: () => SupportScreen,
});

type Screen = { render(): ReactNode };

/** Memoised, so that a press redraws the tab bar at once and needn't wait for a screen. */
const ShownScreen = memo(function ShownScreen({ screen }: { screen: Screen }) {
  return <View style={common.d_flex__1}>{screen.render()}</View>;
});

/** Draws the current tab only: the screen of a tab is removed when the investor leaves the tab. */
function TabNavigator({ children }: { children: ReactNode }) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, {
    backBehavior: 'history',
    children,
  });
  const current = state.routes[state.index];
  // The tab bar answers a press at once. The last screen stays in sight until the new one is drawn.
  const screen = useDeferredValue(current && descriptors[current.key]);
  const badges = { home: useBadgeCount('home/*'), chat: useUnreadMessages() };
  return render(
    <View style={common.d_flex__1}>
      {screen && <ShownScreen key={screen.route.key} screen={screen} />}
      <TabBar
        current={current?.name}
        badges={badges}
        onPress={(name) =>
          // `jumpTo` would drop the tab's parameters, so they are passed on. Its screen may have removed some.
          navigation.dispatch({
            ...TabActions.jumpTo(name, state.routes.find((route) => route.name === name)?.params),
            target: state.key,
          })
        }
      />
    </View>,
  );
}

/** The tabs of a signed-in investor. */
export const PrivateTabScreens = () => <TabNavigator>{ROUTES}</TabNavigator>;
