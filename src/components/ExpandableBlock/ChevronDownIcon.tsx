import { COLOR_CHEVRON } from '../../theme';
import { fixedIcon, line } from '../Icons/drawing';

export const ChevronDownIcon = fixedIcon(
  { grid: [12, 7], shapes: [line('M1 1l5 5 5-5')] },
  COLOR_CHEVRON,
);
