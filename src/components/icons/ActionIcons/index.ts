import { COLOR_PRIMARY } from '#/theme';

import { draw, line, solid, type Picture } from '../Icons/drawing';

/** Builds the icon of a menu row. The result is a finished element, not a component. */
const actionIcon = (picture: Picture) => {
  const [width, height] = picture.grid;
  return draw(picture, { width, height, color: COLOR_PRIMARY });
};

export const UpdateAppActionIcon = actionIcon({
  grid: [20, 20],
  shapes: [
    line('M3 8.5A7.25 7.25 0 0 1 16.28 6.38M16.75 2.5v4h-4', 1.75),
    line('M17 11.5A7.25 7.25 0 0 1 3.72 13.62M3.25 17.5v-4h4', 1.75),
  ],
});

/** A sheet of paper whose lower right corner is folded. */
export const DocumentsActionIcon = actionIcon({
  grid: [16, 17],
  shapes: [
    solid(
      'M2 0H14a2 2 0 0 1 2 2V10.5H12a2 2 0 0 0-2 2V17H2a2 2 0 0 1-2-2V2a2 2 0 0 1 2-2ZM3.5 4V5.5H12.5V4ZM3.5 7.5V9H9.5V7.5Z',
    ),
    solid('M11.5 16.5V12.75a.75.75 0 0 1 .75-.75H16Z'),
  ],
});
