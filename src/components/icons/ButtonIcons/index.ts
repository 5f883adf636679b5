import type { ReactElement } from 'react';

import { COLOR_GREY_LIGHT } from '#/theme';

import { circle, draw, line } from '../Icons/drawing';

/** Draws a magnifying glass with these margins at its left and right. */
export const ButtonSearchIcon = (marginLeft: number, marginRight: number): ReactElement =>
  draw(
    { grid: [15, 16], shapes: [line(circle(6.5, 7, 5.5) + 'M10.5 11 14 14.5')] },
    { width: 18, height: 18, color: COLOR_GREY_LIGHT, style: [{ marginLeft, marginRight }] },
  );
