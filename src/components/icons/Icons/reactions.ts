/*
 * Draws the icons for ratings and rewards. Thumbs and stars come in an outlined and a filled form
 * built from a shared path, so both forms of a pair keep the same shape and place when one
 * replaces the other.
 */
import { COLOR_OFF_WHITE, COLOR_PRIMARY } from '#/theme';

import { fixedIcon, line, scalableIcon, soft, solid } from './drawing';

const THUMB_UP =
  'M8 11.5c2.2-1.4 3.5-3.5 3.7-6.3.1-1.5.9-2.4 2.2-2.4 1.5 0 2.4 1.2 2.4 2.8 0 1.4-.4 2.7-1 3.9h3.3c1.6 0 2.6 1.3 2.3 2.8l-1.3 6.4c-.3 1.3-1.3 2.1-2.6 2.1h-5.5c-1.3 0-2.4-.3-3.5-1Z';
const CUFF_UP = 'M8 11.5H4.5a1.25 1.25 0 0 0-1.25 1.25v5.8a1.25 1.25 0 0 0 1.25 1.25H8';

/**
 * This is `THUMB_UP` mirrored at the middle of the grid of 24: an absolute y becomes 24 - y, as
 * 11.5 becomes 12.5, and relative y values change sign. An edit to one thumb needs the mirrored
 * edit in the other.
 */
const THUMB_DOWN =
  'M8 12.5c2.2 1.4 3.5 3.5 3.7 6.3.1 1.5.9 2.4 2.2 2.4 1.5 0 2.4-1.2 2.4-2.8 0-1.4-.4-2.7-1-3.9h3.3c1.6 0 2.6-1.3 2.3-2.8l-1.3-6.4c-.3-1.3-1.3-2.1-2.6-2.1h-5.5c-1.3 0-2.4.3-3.5 1Z';
/**
 * Mirrored like the thumb, but here the arcs also need the opposite sweep flag, or the corners
 * would bend inwards.
 */
const CUFF_DOWN = 'M8 12.5H4.5a1.25 1.25 0 0 1-1.25-1.25v-5.8a1.25 1.25 0 0 1 1.25-1.25H8';

export const LikeIcon = scalableIcon(24, {
  grid: [24, 24],
  shapes: [line(THUMB_UP + CUFF_UP)],
});

/**
 * The filled form has a narrow bar for a cuff. Its right edge at 5 and the thumb's left edge at 8
 * each grow by 0.75, which leaves a gap of 1.5.
 */
export const LikeIconActive = scalableIcon(24, {
  grid: [24, 24],
  shapes: [soft(THUMB_UP + 'M3.4 12.2H5v6.9H3.4Z')],
});

export const DislikeIcon = scalableIcon(24, {
  grid: [24, 24],
  shapes: [line(THUMB_DOWN + CUFF_DOWN)],
});

export const DislikeIconActive = scalableIcon(24, {
  grid: [24, 24],
  shapes: [soft(THUMB_DOWN + 'M3.4 11.8H5V4.9H3.4Z')],
});

/**
 * Both stars must use the same line width, since the line adds half of its width around this path.
 */
const STAR =
  'M16.0 1.6L19.9 10.9L29.9 11.7L22.3 18.2L24.6 28.0L16.0 22.8L7.4 28.0L9.7 18.2L2.1 11.7L12.1 10.9Z';

export const StarRegular = fixedIcon({ grid: [32, 30], shapes: [line(STAR, 2)] }, COLOR_PRIMARY);
export const StarSolid = fixedIcon({ grid: [32, 30], shapes: [soft(STAR, 2)] }, COLOR_PRIMARY);

export const SparklesIcon = scalableIcon(
  45,
  {
    grid: [46, 46],
    shapes: [
      solid('M19 8Q22.06 21.94 36 25Q22.06 28.06 19 42Q15.94 28.06 2 25Q15.94 21.94 19 8Z'),
      solid('M37 2Q38.44 8.56 45 10Q38.44 11.44 37 18Q35.56 11.44 29 10Q35.56 8.56 37 2Z'),
      solid('M38 31Q39.08 35.92 44 37Q39.08 38.08 38 43Q36.92 38.08 32 37Q36.92 35.92 38 31Z'),
    ],
  },
  COLOR_PRIMARY,
);

/** A prize cup. */
export const CupIcon = fixedIcon(
  {
    grid: [15, 17],
    shapes: [
      solid('M3.5 1h8v5.5a4 4 0 0 1-8 0ZM6.5 10h2v3h-2ZM4 13.5h7V16H4Z'),
      line('M3.5 2.5H1v1.7a2.7 2.7 0 0 0 2.5 2.7M11.5 2.5H14v1.7a2.7 2.7 0 0 1-2.5 2.7', 1),
    ],
  },
  COLOR_OFF_WHITE,
);
