import { fixedIcon, line } from '#/components/icons/Icons/drawing';
import { COLOR_TITLE_ACTIVE } from '#/theme';

/** The icon of both close buttons. */
export const Cross = fixedIcon(
  { grid: [15, 15], shapes: [line('M3.667 10.906 10.907 3.666M3.667 3.666 10.907 10.906')] },
  COLOR_TITLE_ACTIVE,
);
