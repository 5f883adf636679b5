/*
 * Draws filled tab bar icons, each as a single path in which inner subpaths are holes. They take
 * their size and colour from `tabBarIcon`.
 */
import { circle, solid } from '../Icons/drawing';

import { tabBarIcon, type BareIcon } from './tabBarIcon';

/**
 * The bullets and lines of text are cut out of the sheet, while the folded corner is a separate
 * piece beside it.
 */
export const RequestsIcon: BareIcon = tabBarIcon({
  grid: [20, 20],
  shapes: [
    solid(
      'M5 1h5a.5.5 0 0 1 .5.5v4a2 2 0 0 0 2 2h4a.5.5 0 0 1 .5.5v9a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V3a2 2 0 0 1 2-2ZM12 1.85a.5.5 0 0 1 .85-.35l3.65 3.65a.5.5 0 0 1-.35.85H12.5a.5.5 0 0 1-.5-.5Z' +
        circle(6.5, 10.75, 0.9) +
        circle(6.5, 14.75, 0.9) +
        'M9 10h4.5a.75.75 0 0 1 0 1.5H9a.75.75 0 0 1 0-1.5ZM9 14h4.5a.75.75 0 0 1 0 1.5H9a.75.75 0 0 1 0-1.5Z',
    ),
  ],
});

export const ChatIcon: BareIcon = tabBarIcon({
  grid: [20, 20],
  shapes: [
    solid(
      'M10 1a9 9 0 1 1-4.2 16.96l-3.7 1a.85.85 0 0 1-1.05-1.05l1-3.7A9 9 0 0 1 10 1Z' +
        'M6.5 7.25h7a.75.75 0 0 1 0 1.5h-7a.75.75 0 0 1 0-1.5ZM6.5 11.25h4a.75.75 0 0 1 0 1.5h-4a.75.75 0 0 1 0-1.5Z',
    ),
  ],
});

/**
 * The head ends at 9.75 and the shoulders begin at 11.25. They must not overlap, because the
 * even-odd rule would leave the overlap empty.
 */
export const ProfileIcon: BareIcon = tabBarIcon({
  grid: [20, 20],
  shapes: [
    solid(
      circle(10, 5.5, 4.25) +
        'M2 17.25c0-3.8 3.4-6 8-6s8 2.2 8 6a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 2 17.25Z',
    ),
  ],
});
