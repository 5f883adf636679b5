import type { ReactElement } from 'react';

import { COLOR_GREY_LIGHT } from '#/theme';

import { draw, line, type Picture } from '../Icons/drawing';
import { magnifier } from '../Icons/magnifier';

/** A function that draws an icon with these margins at its left and right. */
type ButtonIcon = (marginLeft: number, marginRight: number) => ReactElement;

const buttonIcon =
  (picture: Picture, [width, height] = picture.grid): ButtonIcon =>
  (marginLeft, marginRight) =>
    draw(picture, { width, height, color: COLOR_GREY_LIGHT, style: [{ marginLeft, marginRight }] });

export const ButtonLeftArrowIcon = buttonIcon({
  grid: [21, 20],
  shapes: [line('M18 10H3.5M9 4.5 3.5 10 9 15.5')],
});

export const ButtonRightArrowIcon = buttonIcon({
  grid: [21, 20],
  shapes: [line('M3 10h14.5M12 4.5 17.5 10 12 15.5')],
});

export const ButtonChevronIcon = buttonIcon({
  grid: [16, 16],
  shapes: [line('M5.5 2.5 11 8l-5.5 5.5')],
});

export const ButtonSearchIcon = buttonIcon(magnifier, [18, 18]);
