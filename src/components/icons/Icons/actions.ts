/*
 * Draws the icons of common actions as stroked outlines without any fill. The edit icon is fixed
 * in size and colour, while the others follow both properties.
 */
import { COLOR_GREY_DARK } from '#/theme';

import { circle, fixedIcon, inColor, line, scalableIcon } from './drawing';

export const EditIcon = fixedIcon({
  grid: [18, 21],
  shapes: [
    inColor(
      COLOR_GREY_DARK,
      line(
        'M7 19.25H3a1.75 1.75 0 0 1-1.75-1.75v-14.5A1.75 1.75 0 0 1 3 1.25h6.5l4.75 4.75V9M9.5 1.25V6h4.75M4.75 10h5M4.75 13.5h3' +
          'M9.75 19.75l.6-2.7 4.3-4.3a1.48 1.48 0 0 1 2.1 2.1l-4.3 4.3Z',
      ),
    ),
  ],
});

/**
 * The line width is chosen for the large grid: at the default size, 26 units shrink to 26 × 24 /
 * 420.8, or about 1.5.
 */
export const CameraIcon = scalableIcon(24, {
  grid: [420.8, 420.8],
  shapes: [
    line(
      'M72 116h50l24-36c5-8 12-12 21-12h86.8c9 0 16 4 21 12l24 36h50a42 42 0 0 1 42 42v150a42 42 0 0 1-42 42H72a42 42 0 0 1-42-42V158a42 42 0 0 1 42-42Z' +
        circle(210.4, 226, 62),
      26,
    ),
  ],
});

export const DownloadIcon = scalableIcon(21, {
  grid: [21, 20],
  shapes: [line('M10.5 2.25v11.5M5.75 9l4.75 4.75L15.25 9M3 17.75h15')],
});

export const ShareIcon = scalableIcon(20, {
  grid: [20, 20],
  shapes: [
    line(
      'M10 2.25v10.5M5.75 6.5 10 2.25l4.25 4.25M2.75 12v3.5a2 2 0 0 0 2 2h10.5a2 2 0 0 0 2-2V12',
    ),
  ],
});
