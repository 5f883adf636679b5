import { fixedIcon, line } from '#/components/icons/Icons/drawing';
import { COLOR_CHEVRON } from '#/theme';

export const ChevronDownIcon = fixedIcon(
  { grid: [12, 7], shapes: [line('M1 1l5 5 5-5')] },
  COLOR_CHEVRON,
);
