/*
 * Draws outlined icons at the size of their grid, grey unless a colour is given. Most of the
 * details are subpaths of one long stroked path, so they share its colour and line width.
 */
import { circle, fixedIcon, line, soft } from './drawing';

/**
 * Each window is a dash of length 1 whose round ends add 0.75 per side, so it appears 2.5 wide.
 * The two columns begin 3.5 apart, which leaves a gap of 1.
 */
export const IconBroker = fixedIcon({
  grid: [24, 24],
  shapes: [
    line(
      'M12 1.75V5M6.25 21.75V10a1 1 0 0 1 1-1H9V6.5A1.5 1.5 0 0 1 10.5 5h3A1.5 1.5 0 0 1 15 6.5V9h1.75a1 1 0 0 1 1 1v11.75M3.25 21.75h17.5' +
        'M9.75 12.5h1M13.25 12.5h1M9.75 15.5h1M13.25 15.5h1M9.75 18.5h1M13.25 18.5h1',
    ),
  ],
});

export const IconEducation = fixedIcon({
  grid: [24, 25],
  shapes: [
    line(
      'M11 18.25H4.25a2 2 0 0 1-2-2V5.25a2 2 0 0 1 2-2h15.5a2 2 0 0 1 2 2V11M6.25 7.75h9M6.25 11.5h4.5' +
        circle(16.75, 15, 3.25) +
        'M14.75 17.75v5.5l2-1.25 2 1.25v-5.5',
    ),
  ],
});

/**
 * The dot marks the middle of the card, which spans 8.25 to 21.75 across and 15 to 21.25 down. Its
 * radius is 0.5 plus half the line of 1, so it is drawn with a radius of 1.
 */
export const IconBudget = fixedIcon({
  grid: [24, 24],
  shapes: [
    line(
      'M5.25 21.25h-2V4.25a1.5 1.5 0 0 1 1.5-1.5h8a1.5 1.5 0 0 1 1.5 1.5V8.75M6.75 6.25h1M9.75 6.25h1M6.75 9.5h1M9.75 9.5h1' +
        'M10.75 12h9.5M9.25 15h11.5a1 1 0 0 1 1 1v4.25a1 1 0 0 1-1 1H9.25a1 1 0 0 1-1-1V16a1 1 0 0 1 1-1Z',
    ),
    soft(circle(15, 18.125, 0.5), 1),
  ],
});

export const IconCompany = fixedIcon({
  grid: [24, 24],
  shapes: [
    line(
      'M12 2.5l8.75 4.75v1.5H3.25v-1.5ZM5.75 11.75v6M10 11.75v6M14.25 11.75v3M18.5 11.75v1.5M3.25 21h8.5' +
        'M14.25 19l2.5 2.5 5-5',
    ),
  ],
});

export const IconSafe = fixedIcon({
  grid: [24, 24],
  shapes: [
    line(
      'M13.75 2.25H5.5a1.75 1.75 0 0 0-1.75 1.75v16a1.75 1.75 0 0 0 1.75 1.75h13a1.75 1.75 0 0 0 1.75-1.75V8.75ZM13.75 2.25v6.5h6.5' +
        'M7.25 12h9.5v6h-9.5Z',
    ),
    soft(circle(12, 15, 0.5), 1),
  ],
});

export const IconSuiteCase = fixedIcon({
  grid: [24, 24],
  shapes: [
    line(
      'M4.25 6.75h15.5a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4.25a2 2 0 0 1-2-2v-10a2 2 0 0 1 2-2ZM8.25 6.75V5a1.75 1.75 0 0 1 1.75-1.75h4A1.75 1.75 0 0 1 15.75 5v1.75' +
        'M8.25 13.75l2.75 2.75 4.75-5',
    ),
  ],
});
