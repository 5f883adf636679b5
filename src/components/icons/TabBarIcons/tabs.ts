/*
 * Draws the main icons of the tab bar. Without a given colour the home icon takes the primary one
 * and the others the light grey of `tabBarIcon`.
 */
import { COLOR_PRIMARY } from '#/theme';

import { circle, line, soft, solid } from '../Icons/drawing';

import { tabBarIcon } from './tabBarIcon';

export const HomeIcon = tabBarIcon(
  {
    grid: [20, 19],
    shapes: [soft('M2.25 8.25 10 1.5l7.75 6.75v9.25h-4.9v-5h-5.7v5h-4.9Z')],
  },
  COLOR_PRIMARY,
);

/**
 * The clasp is 1.5 away from the notches around it, the same gap as between the halves at 10.5 and
 * 12.
 */
export const PortfolioIcon = tabBarIcon({
  grid: [22, 19],
  shapes: [
    solid(
      'M3 4h16a2 2 0 0 1 2 2v4.5h-7.25v-.25a1 1 0 0 0-1-1h-3.5a1 1 0 0 0-1 1v.25H1V6a2 2 0 0 1 2-2Z' +
        'M1 12h7.25v.75a1 1 0 0 0 1 1h3.5a1 1 0 0 0 1-1V12H21v4a2 2 0 0 1-2 2H3a2 2 0 0 1-2-2Z' +
        'M9.75 10.75h2.5v1.5h-2.5Z',
    ),
    line('M7.25 4V2.75A1.5 1.5 0 0 1 8.75 1.25h4.5a1.5 1.5 0 0 1 1.5 1.5V4'),
  ],
});

/**
 * The bars stand 3.625 apart and are 2.5 wide, which leaves 1.125 between them.
 */
export const MarketIcon = tabBarIcon({
  grid: [18, 19],
  shapes: [
    line('M1.75 17.25v-4.5M5.375 17.25V7.75M9 17.25v-6M12.625 17.25V5M16.25 17.25V1.75', 2.5),
  ],
});

export const AnalyticsIcon = tabBarIcon({
  grid: [20, 20],
  shapes: [
    soft('M8.75 3.5V11.25h7.75A7.75 7.75 0 1 1 8.75 3.5ZM12 1.75A6.25 6.25 0 0 1 18.25 8H12Z'),
  ],
});

export const SupportIcon = tabBarIcon({
  grid: [21, 23],
  shapes: [
    line('M3 12V9.5a7.5 7.5 0 0 1 15 0V16c0 2.5-1.7 4-4.25 4H11.5', 2),
    line('M3.75 12.25v2.5M17.25 12.25v2.5', 4.5),
    soft(circle(11, 20, 0.75)),
  ],
});
