import { COLOR_OFF_WHITE__THEMED, createStyleBuilder } from '#/theme';

import type { ChartProps } from './chartTypes';

/** The height of a chart as a part of its width, unless it has another one. */
export const ASPECT_RATIO = 0.75;

/** The size of a chart that fills the width of its place, before that width is known. */
export const sizeInPlace = ({
  height,
  aspectRatio = ASPECT_RATIO,
}: Pick<ChartProps, 'height' | 'aspectRatio'>) =>
  height === undefined ? { aspectRatio: 1 / aspectRatio } : { height };

export const styleBuilder = createStyleBuilder({
  ruler: { alignSelf: 'stretch', height: 1 },
  place: { justifyContent: 'center' },
  box: { backgroundColor: COLOR_OFF_WHITE__THEMED },
  // Android may close the app when it draws a web view that is fully opaque inside a screen that moves.
  page: { flex: 1, opacity: 0.99 },
  // The cover is a little larger than the page. Otherwise a line of a light page would shine through at an edge.
  cover: {
    position: 'absolute',
    top: -1,
    right: -1,
    bottom: -1,
    left: -1,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
});
