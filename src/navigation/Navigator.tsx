import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useMemo, useRef } from 'react';

import { log } from '#/log';
import { routingInstrumentation } from '#/platform/crashReports';
import { navigationRef, trackNavigationChange } from '#/routing/navigate';
import { COLOR_BACKGROUND_LIGHT__THEMED, useThemeContext } from '#/theme';
import { safe } from '#/utils/safe';

import { InvestorWindows } from './InvestorWindows';
import { Routes } from './Routes';
import { WindowBoundary } from './WindowBoundary';

function useContainerTheme() {
  const { theme, choose } = useThemeContext();
  return useMemo(() => {
    const base = theme === 'dark' ? DarkTheme : DefaultTheme;
    const background = choose(COLOR_BACKGROUND_LIGHT__THEMED);
    return { ...base, colors: { ...base.colors, background } };
  }, [theme, choose]);
}

/** Tells the web analytics each time another screen is shown. */
function useTracking() {
  const reported = useRef<string>(undefined);
  const takeCurrent = () => {
    const before = reported.current;
    reported.current = navigationRef.getCurrentRoute()?.name;
    return reported.current === before ? undefined : reported.current;
  };
  return {
    onReady: () => {
      safe(() => routingInstrumentation.registerNavigationContainer(navigationRef));
      takeCurrent();
    },
    onStateChange: () => {
      const name = takeCurrent();
      if (name) {
        trackNavigationChange(name);
      }
    },
  };
}

/** All screens of the app: those of a signed-in investor if `authorized`, otherwise those of a visitor. */
export function Navigator({ authorized }: { authorized: boolean }) {
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={useContainerTheme()}
      {...useTracking()}
      // Lets `navigate` find a route by its name alone, also inside a nested navigator.
      navigationInChildEnabled
      onUnhandledAction={({ type, payload }) =>
        log.debug(`[navigation] ${type} leads nowhere`, payload)
      }
      documentTitle={{ enabled: false }}
    >
      <Routes authorized={authorized} />
      {authorized && (
        <WindowBoundary>
          <InvestorWindows />
        </WindowBoundary>
      )}
    </NavigationContainer>
  );
}
