import { circle, line, scalableIcon, solid } from '#/components/icons/Icons/drawing';
import { COLOR_GREY, COLOR_PRIMARY } from '#/theme';

export const PasswordLockIcon = scalableIcon(
  24,
  {
    grid: [24, 24],
    shapes: [
      line(
        'M6.5 10.25h11a1.75 1.75 0 0 1 1.75 1.75v7a1.75 1.75 0 0 1-1.75 1.75h-11A1.75 1.75 0 0 1 4.75 19v-7a1.75 1.75 0 0 1 1.75-1.75ZM8 10.25V7.25a4 4 0 0 1 8 0v3',
      ),
      solid(circle(12, 15.5, 1.4)),
    ],
  },
  COLOR_GREY,
);

export const PasswordEyeIcon = scalableIcon(
  20,
  {
    grid: [20, 20],
    shapes: [
      line(
        'M1.75 10S4.75 4.25 10 4.25 18.25 10 18.25 10 15.25 15.75 10 15.75 1.75 10 1.75 10Z' +
          circle(10, 10, 2.5) +
          'M3.5 16.5l13-13',
      ),
    ],
  },
  COLOR_PRIMARY,
);
