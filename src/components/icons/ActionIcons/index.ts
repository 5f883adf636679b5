import { COLOR_PRIMARY } from '#/theme';

import { circle, draw, line, solid, type Picture } from '../Icons/drawing';

/** Builds the icon of a menu row. The result is a finished element, not a component. */
const actionIcon = (picture: Picture) => {
  const [width, height] = picture.grid;
  return draw(picture, { width, height, color: COLOR_PRIMARY });
};

export const UpdateAppActionIcon = actionIcon({
  grid: [20, 20],
  shapes: [
    line('M3 8.5A7.25 7.25 0 0 1 16.28 6.38M16.75 2.5v4h-4', 1.75),
    line('M17 11.5A7.25 7.25 0 0 1 3.72 13.62M3.25 17.5v-4h4', 1.75),
  ],
});

/** A sheet of paper whose lower right corner is folded. */
export const DocumentsActionIcon = actionIcon({
  grid: [16, 17],
  shapes: [
    solid(
      'M2 0H14a2 2 0 0 1 2 2V10.5H12a2 2 0 0 0-2 2V17H2a2 2 0 0 1-2-2V2a2 2 0 0 1 2-2ZM3.5 4V5.5H12.5V4ZM3.5 7.5V9H9.5V7.5Z',
    ),
    solid('M11.5 16.5V12.75a.75.75 0 0 1 .75-.75H16Z'),
  ],
});

/** A rising zig-zag line that ends in an arrow. */
export const AutoinvestActionIcon = actionIcon({
  grid: [20, 14],
  shapes: [line('M1.5 12.5 7 6.5l4.5 4L18 2.5M12.75 1.75h5.5v5.5', 2)],
});

/** A clipboard with a list of two numbered lines. */
export const RatesActionIcon = actionIcon({
  grid: [16, 18],
  shapes: [
    solid(
      'M2 2H5V1a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1V2h3a2 2 0 0 1 2 2V16a2 2 0 0 1-2 2H2a2 2 0 0 1-2-2V4A2 2 0 0 1 2 2Z' +
        'M4 6.2 2.8 7v.9l1.1-.6V10.5h1V6.2ZM7 7.75V9.25h6V7.75Z' +
        'M2.75 15.5H5.5v-.9H4.2l1-1.1a1.25 1.25 0 1 0-2.3-.9h.9a.4.4 0 1 1 .6.4L2.75 14.8ZM7 13V14.5h6V13Z',
    ),
  ],
});

/** Two squares, each with two lines of text beside it. */
export const RequisitesActionIcon = actionIcon({
  grid: [18, 18],
  shapes: [
    solid(
      'M1 1H7V7H1ZM9.5 1.5H17.5V3H9.5ZM9.5 5H14.5V6.5H9.5Z' +
        'M1 11H7V17H1ZM9.5 11.5H17.5V13H9.5ZM9.5 15H14.5V16.5H9.5Z',
    ),
  ],
});

/** A padlock with a keyhole. */
export const PasswordActionIcon = actionIcon({
  grid: [18, 18],
  shapes: [
    line('M5.5 8V5a3.5 3.5 0 0 1 7 0V8', 1.75),
    solid(
      'M4 7.5H14a1.5 1.5 0 0 1 1.5 1.5v7A1.5 1.5 0 0 1 14 17.5H4A1.5 1.5 0 0 1 2.5 16V9A1.5 1.5 0 0 1 4 7.5Z' +
        'M9 10.5a1.25 1.25 0 0 0-.6 2.35V14.5h1.2V12.85A1.25 1.25 0 0 0 9 10.5Z',
    ),
  ],
});

export const NotificationsActionIcon = actionIcon({
  grid: [18, 20],
  shapes: [
    solid(
      'M9 .5a1.5 1.5 0 0 1 1.5 1.5v.4A6 6 0 0 1 15 8.25V13l2 2.25V16.5H1V15.25L3 13V8.25A6 6 0 0 1 7.5 2.4V2A1.5 1.5 0 0 1 9 .5Z',
    ),
    solid('M6.75 17.5h4.5a2.25 2.25 0 0 1-4.5 0Z'),
  ],
});

/** A disc, half of which is the moon. */
export const ThemeActionIcon = actionIcon({
  grid: [12, 16],
  shapes: [
    solid('M6 2a6 6 0 1 0 0 12A6 6 0 1 0 6 2ZM6.5 3.5a4.5 4.5 0 0 1 0 9A6.2 6.2 0 0 0 6.5 3.5Z'),
  ],
});

/** A gift box, tilted, with a bow. */
export const BonusActionIcon = actionIcon({
  grid: [19, 19],
  shapes: [
    solid('M2.6 8.9 8.4 7.3 10.9 16.6 5.1 18.2ZM9.9 6.9 15.7 5.4 18.2 14.6 12.4 16.2Z'),
    solid('M.9 5.9 7.7 4.1 8.3 6.3 1.5 8.1ZM9.2 3.7 16 1.9 16.6 4.1 9.8 5.9Z'),
    line(
      'M8.3 3.9C6.8.6 3.4.5 3.4 2.5c0 1.4 2.6 1.6 4.9 1.4C8.7.9 11.4-.2 12.1 1.3c.5 1.3-1.6 2-3.8 2.6',
      1.2,
    ),
  ],
});

/** A person with a plus. */
export const FriendsActionIcon = actionIcon({
  grid: [19, 17],
  shapes: [
    solid(`${circle(7, 4.5, 4)}M0 17C0 12.75 3 10.5 7 10.5S14 12.75 14 17Z`),
    line('M16 4.5v5M13.5 7h5', 1.5),
  ],
});

export const QualificationActionIcon = actionIcon({
  grid: [18, 17],
  shapes: [
    solid(
      'M9 0 11.65 5.6 17.8 6.4 13.3 10.65 14.45 16.75 9 13.75 3.55 16.75 4.7 10.65.2 6.4 6.35 5.6Z',
    ),
  ],
});

/** Two persons. */
export const AccountsActionIcon = actionIcon({
  grid: [20, 16],
  shapes: [
    solid(`${circle(7, 4, 3.5)}M0 16C0 11.75 3 9.25 7 9.25S14 11.75 14 16Z`),
    solid('M12 1.1a3.5 3.5 0 1 1 0 5.8 5.4 5.4 0 0 0 0-5.8Z'),
    solid('M13.5 9.3c3.7.2 6.5 2.6 6.5 6.7H15.75c0-2.8-.8-5-2.25-6.7Z'),
  ],
});

/** Two speech bubbles, one over the other. */
export const ReviewActionIcon = actionIcon({
  grid: [18, 19],
  shapes: [
    solid(
      'M2 0H11a2 2 0 0 1 2 2V4.5H8a3 3 0 0 0-3 3V11L2.5 13V10.5H2A2 2 0 0 1 0 8.5V2A2 2 0 0 1 2 0Z',
    ),
    solid(
      'M8 6h8a2 2 0 0 1 2 2v5.5a2 2 0 0 1-2 2h-.5V18.5L12 15.5H8a2 2 0 0 1-2-2V8A2 2 0 0 1 8 6Z',
    ),
  ],
});

/** A light bulb inside an arrow that turns back to its beginning. */
export const EducationActionIcon = actionIcon({
  grid: [24, 24],
  shapes: [
    line('M5.2 5.2A9.75 9.75 0 1 0 12 2.25M9 .9 12.25 2.3 10.6 5.4', 1.75),
    solid(
      'M12 6.25a4.25 4.25 0 0 1 2.25 7.85V15.25H9.75V14.1A4.25 4.25 0 0 1 12 6.25ZM10 16.25h4V17.5a2 2 0 0 1-4 0Z',
    ),
  ],
});

/** The letters A, P and I. */
export const ApiActionIcon = actionIcon({
  grid: [20, 20],
  shapes: [line('M1 15 4 5 7 15M2 12H6M10.5 15V5H13a2.75 2.75 0 0 1 0 5.5H10.5M19 5V15', 2)],
});

/** An open door, and an arrow that leaves through it. */
export const LogoutActionIcon = actionIcon({
  grid: [20, 20],
  shapes: [
    solid(
      'M2 1H11a1 1 0 0 1 1 1V5H10.5V2.5H6.8L8 3a1.5 1.5 0 0 1 1 1.4V15.5H10.5V13H12v3a1 1 0 0 1-1 1H9v1.6a.8.8 0 0 1-1.1.75L1.9 17A1.5 1.5 0 0 1 1 15.6V2A1 1 0 0 1 2 1Z',
    ),
    line('M13 9h5.5M16 6.25 18.75 9 16 11.75', 2),
  ],
});
