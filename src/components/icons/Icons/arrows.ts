/*
 * Draws arrows and chevrons that keep the size of their grid, whatever size is passed.
 */
import { COLOR_GREY_LIGHT, COLOR_OFF_WHITE } from '#/theme';

import { fixedIcon, inColor, line } from './drawing';

/**
 * Only the head follows the given colour, because the shaft has its own. The head comes second and
 * so covers the shaft's end at 16.5.
 */
export const ButtonRightArrowIcon = fixedIcon({
  grid: [21, 20],
  shapes: [inColor(COLOR_GREY_LIGHT, line('M3 10h13.5')), line('M12 4.5 17.5 10 12 15.5')],
});

export const ButtonChevronLeftIcon = fixedIcon({
  grid: [9, 15],
  shapes: [line('M7.25 1.75 1.5 7.5l5.75 5.75')],
});

export const ButtonChevronRightIcon = fixedIcon({
  grid: [9, 15],
  shapes: [line('M1.75 1.75 7.5 7.5l-5.75 5.75')],
});

export const ArrowUpIcon = fixedIcon(
  { grid: [12, 13], shapes: [line('M6 12V1.5'), line('M1.5 6 6 1.5 10.5 6')] },
  COLOR_OFF_WHITE,
);

export const ArrowDownIcon = fixedIcon(
  { grid: [12, 13], shapes: [line('M6 1v10.5'), line('M1.5 7 6 11.5 10.5 7')] },
  COLOR_OFF_WHITE,
);
