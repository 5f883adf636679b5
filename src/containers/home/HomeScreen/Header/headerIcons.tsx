import { circle, draw, solid } from '#/components/icons/Icons/drawing';
import { COLOR_GREY_DARK } from '#/theme';

const GEAR =
  'M10.1 4.2 10.4 1.5A10.6 10.6 0 0 1 13.6 1.5L13.9 4.2A8 8 0 0 1 16.2 5.2L18.3 3.5A10.6 10.6 0 0 1 20.5 5.7' +
  'L18.8 7.8A8 8 0 0 1 19.8 10.1L22.5 10.4A10.6 10.6 0 0 1 22.5 13.6L19.8 13.9A8 8 0 0 1 18.8 16.2L20.5 18.3' +
  'A10.6 10.6 0 0 1 18.3 20.5L16.2 18.8A8 8 0 0 1 13.9 19.8L13.6 22.5A10.6 10.6 0 0 1 10.4 22.5L10.1 19.8' +
  'A8 8 0 0 1 7.8 18.8L5.7 20.5A10.6 10.6 0 0 1 3.5 18.3L5.2 16.2A8 8 0 0 1 4.2 13.9L1.5 13.6A10.6 10.6 0 0 1 1.5 10.4' +
  'L4.2 10.1A8 8 0 0 1 5.2 7.8L3.5 5.7A10.6 10.6 0 0 1 5.7 3.5L7.8 5.2A8 8 0 0 1 10.1 4.2Z';

const BOX =
  'M1 5.5H8.5V9H1ZM10.5 5.5H18V9H10.5ZM2 10.5H8.5V18H3.5A1.5 1.5 0 0 1 2 16.5ZM10.5 10.5H17V16.5A1.5 1.5 0 0 1 15.5 18H10.5Z';

const BOW =
  'M9.5 5C7 5 4 4.6 4 2.7 4 1.5 5 .8 6.1 .8 8 .8 9.2 3 9.5 5ZM8 3.7C7.5 2.7 6.8 2.1 6.1 2.1 5.2 2.1 5.1 3 6 3.4 6.5 3.6 7.2 3.7 8 3.7Z' +
  'M9.5 5C12 5 15 4.6 15 2.7 15 1.5 14 .8 12.9 .8 11 .8 9.8 3 9.5 5ZM11 3.7C11.5 2.7 12.2 2.1 12.9 2.1 13.8 2.1 13.9 3 13 3.4 12.5 3.6 11.8 3.7 11 3.7Z';

export const headerSettingsIcon = draw(
  { grid: [24, 24], shapes: [solid(GEAR + circle(12, 12, 3.6))] },
  { width: 22, height: 22, color: COLOR_GREY_DARK },
);

export const headerBonusIcon = draw(
  { grid: [19, 19], shapes: [solid(BOX + BOW)] },
  { width: 19, height: 19, color: COLOR_GREY_DARK },
);
