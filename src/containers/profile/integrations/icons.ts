import { fixedIcon, line } from '#/components/icons/Icons/drawing';
import { COLOR_GREY_DARK, COLOR_OFF_WHITE, ThemedStyleValue } from '#/theme';

/** Two sheets, one over the other. */
export const CopyIcon = fixedIcon(
  {
    grid: [12, 14],
    shapes: [line('M4.25 3.75h7v9.5h-7ZM8.5 1H1v9.5', 1.25)],
  },
  COLOR_OFF_WHITE,
);

export const TRASH_COLOR = new ThemedStyleValue({ light: COLOR_GREY_DARK, dark: COLOR_OFF_WHITE });

export const TrashIcon = fixedIcon({
  grid: [20, 20],
  shapes: [line('M3 5h14M7.5 5V2.5h5V5M4.5 5l.75 12.5h9.5L15.5 5M8.25 8.5v5.5M11.75 8.5v5.5')],
});
