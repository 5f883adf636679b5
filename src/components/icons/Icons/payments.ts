/*
 * Draws payment icons whose shapes all carry colours of their own, so a given size works but a
 * given colour changes nothing.
 */
import { COLOR_OFF_WHITE } from '#/theme';
import { SBP_COLORS } from '#/theme/brandColors';

import { inColor, line, scalableIcon, solid } from './drawing';

export const QrCodeIcon = scalableIcon(20, {
  grid: [20, 20],
  shapes: [
    inColor(
      COLOR_OFF_WHITE,
      line('M1.75 1.75h5.5v5.5h-5.5ZM12.75 1.75h5.5v5.5h-5.5ZM1.75 12.75h5.5v5.5h-5.5Z'),
    ),
    inColor(
      COLOR_OFF_WHITE,
      solid(
        'M3.5 3.5h2v2h-2ZM14.5 3.5h2v2h-2ZM3.5 14.5h2v2h-2Z' +
          'M12 12h2v2h-2ZM17 12h2v2h-2ZM14.5 14.5h2v2h-2ZM12 17h2v2h-2ZM17 17h2v2h-2Z',
      ),
    ),
  ],
});

/**
 * The pieces share edges instead of overlapping: the violet one and the blue band both run from 2
 * 4 to 4 7.5. Moving such a corner in only one of them opens a gap or hides part of the other.
 */
export const SbpIcon = scalableIcon(17, {
  grid: [17, 17],
  shapes: [
    inColor(SBP_COLORS.violet, solid('M2 4l2 3.5v2L2 13Z')),
    inColor(SBP_COLORS.purple, solid('M2 13l2-3.5 1.6-1 1.9 1.15Z')),
    inColor(SBP_COLORS.yellow, solid('M7.5.5l2 3.5v4.6l-2-1.2Z')),
    inColor(SBP_COLORS.orange, solid('M7.5.5 15 5h-3.7L9.5 4Z')),
    inColor(SBP_COLORS.crimson, solid('M15 5h-3.7L9.5 6.1v2.3Z')),
    inColor(SBP_COLORS.green, solid('M7.5 16.5l2-3.5v-2.1l-2-1.25Z')),
    inColor(SBP_COLORS.darkGreen, solid('M7.5 16.5 15 12h-3.7l-1.8 1Z')),
    inColor(SBP_COLORS.blue, solid('M2 4l13 8h-3.7L4 7.5Z')),
  ],
});
