import { line, scalableIcon, soft } from './drawing';

const THUMB_UP =
  'M8 11.5c2.2-1.4 3.5-3.5 3.7-6.3.1-1.5.9-2.4 2.2-2.4 1.5 0 2.4 1.2 2.4 2.8 0 1.4-.4 2.7-1 3.9h3.3c1.6 0 2.6 1.3 2.3 2.8l-1.3 6.4c-.3 1.3-1.3 2.1-2.6 2.1h-5.5c-1.3 0-2.4-.3-3.5-1Z';
const CUFF_UP = 'M8 11.5H4.5a1.25 1.25 0 0 0-1.25 1.25v5.8a1.25 1.25 0 0 0 1.25 1.25H8';

const THUMB_DOWN =
  'M8 12.5c2.2 1.4 3.5 3.5 3.7 6.3.1 1.5.9 2.4 2.2 2.4 1.5 0 2.4-1.2 2.4-2.8 0-1.4-.4-2.7-1-3.9h3.3c1.6 0 2.6-1.3 2.3-2.8l-1.3-6.4c-.3-1.3-1.3-2.1-2.6-2.1h-5.5c-1.3 0-2.4.3-3.5 1Z';
const CUFF_DOWN = 'M8 12.5H4.5a1.25 1.25 0 0 1-1.25-1.25v-5.8a1.25 1.25 0 0 1 1.25-1.25H8';

export const LikeIcon = scalableIcon(24, {
  grid: [24, 24],
  shapes: [line(THUMB_UP + CUFF_UP)],
});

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
