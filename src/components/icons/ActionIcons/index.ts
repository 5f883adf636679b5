import { COLOR_PRIMARY } from '#/theme';

import { draw, line, type Picture } from '../Icons/drawing';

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
