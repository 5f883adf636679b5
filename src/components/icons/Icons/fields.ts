/*
 * Draws the icons that accompany input, all of them scalable. The two signs bring their own
 * default colours, which a given colour replaces.
 */
import { COLOR_ADDITIONAL_BLUE_ACCENT, COLOR_ERROR } from '#/theme';

import { circle, line, scalableIcon, solid } from './drawing';

export const PencilIcon = scalableIcon(16, {
  grid: [16, 16],
  shapes: [
    line('M1.75 14.25l.75-3.5 8.25-8.25a1.92 1.92 0 0 1 2.75 2.75L5.25 13.5Z'),
    line('M9.25 4.25 11.75 6.75', 2),
  ],
});

/**
 * The disc of radius 7 touches all four edges of the grid. The bar and the dot lie inside it in
 * the same path, so they are cut out and take the colour of the ground.
 */
export const ErrorIcon = scalableIcon(
  14,
  {
    grid: [14, 14],
    shapes: [
      solid(
        circle(7, 7, 7) + 'M6.2 3.9a.8.8 0 0 1 1.6 0v3.4a.8.8 0 0 1-1.6 0Z' + circle(7, 10.1, 0.95),
      ),
    ],
  },
  COLOR_ERROR,
);

export const WarningIcon = scalableIcon(
  16,
  {
    grid: [16, 16],
    shapes: [
      solid(
        'M6.35 2.1a1.9 1.9 0 0 1 3.3 0l5.6 9.8a1.9 1.9 0 0 1-1.65 2.85H2.4a1.9 1.9 0 0 1-1.65-2.85Z' +
          'M7.2 5.9a.8.8 0 0 1 1.6 0v3.1a.8.8 0 0 1-1.6 0Z' +
          circle(8, 11.7, 0.95),
      ),
    ],
  },
  COLOR_ADDITIONAL_BLUE_ACCENT,
);
