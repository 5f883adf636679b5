/*
 * Draws the marks for what a tariff includes and the badges of tariffs. Every shape has a fixed
 * colour, so a given colour has no effect; the tick and the cross still follow a given size.
 */
import { COLOR_ERROR, COLOR_OFF_WHITE, COLOR_PRIMARY } from '#/theme';

import { fixedIcon, inColor, line, scalableIcon, soft } from './drawing';

/**
 * The grid is 15 wide and the default size 14, so the line of 1.5 appears 1.4 wide.
 */
export const TariffIncludeIcon = scalableIcon(14, {
  grid: [15, 12],
  shapes: [inColor(COLOR_PRIMARY, line('M1.5 6.25 5.75 10.5 13.5 1.75'))],
});

export const TariffNotIncludeIcon = scalableIcon(12, {
  grid: [11, 12],
  shapes: [inColor(COLOR_ERROR, line('M1.25 1.75l8.5 8.5M9.75 1.75l-8.5 8.5'))],
});

/**
 * This badge and the next two ignore size as well as colour, and being off-white they need a
 * darker ground.
 */
export const IconPremium = fixedIcon({
  grid: [16, 11],
  shapes: [inColor(COLOR_OFF_WHITE, soft('M1 2.5 4.9 5.3 8 1l3.1 4.3L15 2.5l-1.5 7.5h-11Z'))],
});

export const IconRegular = fixedIcon({
  grid: [16, 17],
  shapes: [
    inColor(
      COLOR_OFF_WHITE,
      soft(
        'M8 1.25C8.5 5.8 10.7 8 15.25 8.5 10.7 9 8.5 11.2 8 15.75 7.5 11.2 5.3 9 .75 8.5 5.3 8 7.5 5.8 8 1.25Z',
      ),
    ),
  ],
});

export const IconUltra = fixedIcon({
  grid: [16, 17],
  shapes: [
    inColor(COLOR_OFF_WHITE, soft('M4.75 1.5h6.5v4.75a3.25 3.25 0 0 1-6.5 0Z')),
    inColor(
      COLOR_OFF_WHITE,
      line(
        'M4.75 3H1.5c0 2.8 1 4.25 3.25 4.5M11.25 3h3.25c0 2.8-1 4.25-3.25 4.5M8 9.5v5M4.75 15.25h6.5',
      ),
    ),
  ],
});
