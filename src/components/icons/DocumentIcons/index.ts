/*
 * Draws white document pictures on a grid of 42 by 42, each built once as a component that ignores
 * a given size but takes a given colour instead of white. Marks inside a sheet come about in two
 * ways. A subpath inside a filled path is a hole, through which the ground shows, as with the
 * lines of text of the default document. A shape wrapped in `detail` is painted over the white
 * with a colour of its own. Shapes are painted in the order of the arguments, so a detail has to
 * follow the shape that it lies on.
 */
import { COLOR_DOCUMENT_DETAIL, COLOR_OFF_WHITE } from '#/theme';

import { circle, fixedIcon, inColor, line, solid, type Shape } from '../Icons/drawing';

/** Builds the white picture of a document, which needs a coloured ground. */
const documentIcon = (...shapes: Shape[]) => fixedIcon({ grid: [42, 42], shapes }, COLOR_OFF_WHITE);

/**
 * Gives a shape a fixed colour, so a colour passed to the icon changes the white parts and leaves
 * this one alone. On the coin, for example, the disc of radius 10.5 comes first and the sign is
 * drawn over it; in the opposite order the disc would hide the sign.
 */
const detail = (shape: Shape) => inColor(COLOR_DOCUMENT_DETAIL, shape);

/** Two sheets with a person's bust and two lines of text. */
export const DocumentIconDefault = documentIcon(
  solid('M14 4H27L36 13V33H33V14.2L25.8 7H14Z'),
  solid(
    `M6 10H22L30 18V38H6ZM21.5 12.5V18.5H27.5Z${circle(13, 20, 2.7)}M8.5 29a4.5 4.5 0 0 1 9 0ZM10 31.5V33.3H26V31.5ZM20 25V26.8H26V25Z`,
  ),
);

/** A pair of scales. */
export const DocumentIconRules = documentIcon(
  solid(circle(21, 7.5, 2.5)),
  solid('M20 9H22V11H34V13H22V34H29V36.5H13V34H20V13H8V11H20Z'),
  line('M9.5 13L4.8 25M9.5 13L14.2 25M32.5 13L27.8 25M32.5 13L37.2 25', 1.4),
  solid('M3 25H16a6.5 5.5 0 0 1-13 0Z'),
  solid('M26 25H39a6.5 5.5 0 0 1-13 0Z'),
);

/** Two passports. The upper one bears the two-headed eagle and the letters РФ. */
export const DocumentIconPassport = documentIcon(
  solid('M13 3H32a4 4 0 0 1 4 4V33H33V7a1 1 0 0 0-1-1H13Z'),
  solid('M9 8H27a3 3 0 0 1 3 3V36a3 3 0 0 1-3 3H9a3 3 0 0 1-3-3V11a3 3 0 0 1 3-3Z'),
  detail(
    solid(
      'M18 17.5c-1.8-2.6-4.6-3.8-8-3.8 .2 4 2 6.8 5 7.8l-1.4 2h2.9L18 26.5l1.5-3h2.9L21 21.5c3-1 4.8-3.8 5-7.8 -3.4 0-6.2 1.2-8 3.8Z',
    ),
  ),
  detail(
    solid(
      'M17.6 17V13.8L14.8 12.6 16.8 11.2 17.6 11.8ZM18.4 17V13.8L21.2 12.6 19.2 11.2 18.4 11.8Z',
    ),
  ),
  detail(
    line(
      'M13 35.5V29.5H15.2a1.7 1.7 0 0 1 0 3.4H13M21.5 29V36M21.5 30.3c-3.6 0-3.6 4 0 4c3.6 0 3.6-4 0-4',
      1.3,
    ),
  ),
);

/** A star in a laurel wreath. */
export const DocumentIconQualification = documentIcon(
  solid(
    'M21 12L22.9 17.3L28.6 17.5L24.1 21L25.7 26.5L21 23.3L16.3 26.5L17.9 21L13.4 17.5L19.1 17.3Z',
  ),
  solid(
    'M17 36Q14 34.7 11.9 37.2Q14.9 38.4 17 36ZM17 36Q16.4 32.8 13.2 32.4Q13.8 35.5 17 36ZM10.6 32.5Q8.5 30.1 5.6 31.3Q7.7 33.8 10.6 32.5ZM10.6 32.5Q11.6 29.4 8.9 27.6Q8 30.7 10.6 32.5ZM6.5 26.6Q5.8 23.4 2.6 23.2Q3.3 26.3 6.5 26.6ZM6.5 26.6Q8.8 24.2 7.2 21.4Q5 23.7 6.5 26.6ZM5.6 19.4Q6.3 16.2 3.6 14.6Q2.8 17.7 5.6 19.4ZM5.6 19.4Q8.6 18.3 8.6 15.1Q5.5 16.2 5.6 19.4ZM8 12.6Q10.1 10.1 8.4 7.4Q6.3 9.8 8 12.6ZM8 12.6Q11.2 13 12.6 10.1Q9.4 9.7 8 12.6Z',
  ),
  solid(
    'M25 36Q27.1 38.4 30.1 37.2Q28 34.7 25 36ZM25 36Q28.2 35.5 28.8 32.4Q25.6 32.8 25 36ZM31.4 32.5Q34.3 33.8 36.4 31.3Q33.5 30.1 31.4 32.5ZM31.4 32.5Q34 30.7 33.1 27.6Q30.4 29.4 31.4 32.5ZM35.5 26.6Q38.7 26.3 39.4 23.2Q36.2 23.4 35.5 26.6ZM35.5 26.6Q37 23.7 34.8 21.4Q33.2 24.2 35.5 26.6ZM36.4 19.4Q39.2 17.7 38.4 14.6Q35.7 16.2 36.4 19.4ZM36.4 19.4Q36.5 16.2 33.4 15.1Q33.4 18.3 36.4 19.4ZM34 12.6Q35.7 9.8 33.6 7.4Q31.9 10.1 34 12.6ZM34 12.6Q32.6 9.7 29.4 10.1Q30.8 13 34 12.6Z',
  ),
);

/** A coin with the rouble's sign inside two circular arrows. */
export const DocumentIconMoney = documentIcon(
  solid(circle(21, 21, 10.5)),
  detail(line('M19 27V15H22.8a3.3 3.3 0 0 1 0 6.6H16.8M16.8 24.4H23', 1.8)),
  line('M5.5 18.5A15.7 15.7 0 0 1 33.5 11.5M34.5 5.5V12H28', 2.4),
  line('M36.5 23.5A15.7 15.7 0 0 1 8.5 30.5M7.5 36.5V30H14', 2.4),
);
