/*
 * Draws the icons of ways to get in touch or find help, all scaled into a square of the given
 * size. Where a grid isn't square, SVG fits its longer side and centres the rest.
 */
import { COLOR_ADDITIONAL_BLUE, COLOR_SUCCESS } from '#/theme';

import { circle, line, scalableIcon, soft, solid } from './drawing';

export const PhoneIcon = scalableIcon(22, {
  grid: [22, 22],
  shapes: [
    soft(
      'M16.78 18.9C11.71 19.41 2.59 10.29 3.1 5.22L5.9 2.43 9.06 5.59 7.74 8.09C8.84 10.22 11.78 13.16 13.91 14.26L16.41 12.94 19.57 16.1Z',
    ),
  ],
});

/**
 * At the default size the grid of 16 by 10 grows by 20 / 16 = 1.25, so the line of 1.2 appears 1.5
 * wide. The picture is then 12.5 high, with 3.75 left free above and below.
 */
export const EmailIcon = scalableIcon(20, {
  grid: [16, 10],
  shapes: [
    soft('M2 .6h12L8 4.6ZM.6 2.55 8 7.45l7.4-4.9V8.4a1 1 0 0 1-1 1H1.6a1 1 0 0 1-1-1Z', 1.2),
  ],
});

export const TelegramIcon = scalableIcon(
  20,
  {
    grid: [20, 18],
    shapes: [
      solid(
        'M2.03 9.24A.8 .8 0 0 1 2.03 7.76L18.31 1.16A.8 .8 0 0 1 19.39 2.07L16.46 16.17A.8 .8 0 0 1 15.19 16.65L11.14 13.61A.2 .2 0 0 0 10.88 13.63L8.56 16.01A.7 .7 0 0 1 7.38 15.71L6.13 11A.2 .2 0 0 0 6.01 10.86Z' +
          'M15.34 5.18A.15 .15 0 0 0 15.12 4.97L7.84 10.89A.3 .3 0 0 0 7.73 11.17L8.21 14.07A.2 .2 0 0 0 8.58 14.15L9.89 12.02A.3 .3 0 0 1 9.91 11.99Z',
      ),
    ],
  },
  COLOR_ADDITIONAL_BLUE,
);

export const WhatsAppIcon = scalableIcon(
  20,
  {
    grid: [19, 18],
    shapes: [
      line('M1.7 16.3 3.04 11.63A7.4 7.4 0 1 1 6.62 15.21Z'),
      soft(
        'M12.34 11.48C10.29 11.69 6.61 8.01 6.82 5.96L7.94 4.83 9.22 6.11 8.69 7.12C9.13 7.98 10.32 9.17 11.18 9.61L12.19 9.08 13.47 10.36Z',
        0.8,
      ),
    ],
  },
  COLOR_SUCCESS,
);

/**
 * The question mark and its dot are subpaths inside the disc, so they are holes that show the
 * ground. Each part begins with an absolute `M`, which is why the strings can be joined without
 * regard to where the last one ended.
 */
export const FaqIcon = scalableIcon(20, {
  grid: [36, 36],
  shapes: [
    solid(
      circle(18, 18, 17.5) +
        'M11.4 14a6.6 6.6 0 1 1 8 6.45v1.15a1.4 1.4 0 0 1-2.8 0v-2.4a1.4 1.4 0 0 1 1.4-1.4a3.8 3.8 0 1 0-3.8-3.8a1.4 1.4 0 0 1-2.8 0Z' +
        circle(18, 26.6, 1.8),
    ),
  ],
});

/**
 * On this grid a width of 40 comes to 40 × 20 / 512, or about 1.6 at the default size.
 */
export const IdeaIcon = scalableIcon(20, {
  grid: [512, 512],
  shapes: [
    soft('M204 350v-12a112 112 0 1 1 104 0v12Z', 40),
    line('M212 426h88M236 484h40M256 28v24M48 238h24M440 238h24M104 86l18 18M408 86l-18 18', 40),
  ],
});

export const ChatIcon = scalableIcon(20, {
  grid: [16, 16],
  shapes: [
    solid(
      'M1.25 4.25a3 3 0 0 1 3-3h7.5a3 3 0 0 1 3 3v5.5a3 3 0 0 1-3 3H4.8l-2.45 2.1a.66.66 0 0 1-1.1-.5Z',
    ),
  ],
});
