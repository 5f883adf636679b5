import { ThemedStyleValue } from './themedValue';

type Point = { x: number; y: number };

/** The properties of a linear gradient. Without `start` and `end` it runs from top to bottom. */
export type ColorGradient = {
  colors: readonly [string, string, ...string[]];
  locations: readonly [number, number, ...number[]];
  start?: Point;
  end?: Point;
};

/** The start and end of a gradient by its angle in CSS: 0 runs upwards, 90 to the right. */
export function degToVector2(angle: number): { start: Point; end: Point } {
  const radians = (angle * Math.PI) / 180;
  const right = Math.sin(radians);
  const down = -Math.cos(radians);
  // The gradient is just so long that its first and last colour fall into the corners.
  const half = (Math.abs(right) + Math.abs(down)) / 2;
  return {
    start: { x: 0.5 - right * half, y: 0.5 - down * half },
    end: { x: 0.5 + right * half, y: 0.5 + down * half },
  };
}

export const COLOR_GRADIENT_MAIN: ColorGradient = {
  colors: ['#1F7A66', '#22997E', '#41BCA0'],
  locations: [0.0832, 0.7519, 1],
  ...degToVector2(115),
};

export const COLOR_GRADIENT_SECONDARY: ColorGradient = {
  colors: ['#4147D1', '#6CDDC2'],
  locations: [0, 1],
  ...degToVector2(115),
};

export const COLOR_GRADIENT_ACCENT: ColorGradient = {
  colors: ['#EB0038', '#FFE289'],
  locations: [0, 1],
  ...degToVector2(115),
};

export const COLOR_GRADIENT_PIN: ColorGradient = {
  colors: ['#20836D4F', '#20836D'],
  locations: [0.31, 1],
};

export const COLOR_GRADIENT_PIN_DELETE: ColorGradient = {
  colors: ['rgba(235, 0, 56, 0.15)', '#EB0038'],
  locations: [0.15, 1],
};

export const COLOR_GRADIENT_PIN_FACE_ID: ColorGradient = {
  colors: ['rgba(0, 161, 190, 0.15)', '#00A1BE'],
  locations: [0.15, 1],
};

export const COLOR_GRADIENT_STANDARD: ColorGradient = {
  colors: ['#20836D00', '#20836D'],
  locations: [0, 1],
  ...degToVector2(90),
};

export const COLOR_GRADIENT_STANDARD_DARK: ColorGradient = {
  colors: ['#2BBA9A00', '#2BBA9A'],
  locations: [0, 1],
  ...degToVector2(90),
};

export const COLOR_GRADIENT_STANDARD_REVERT: ColorGradient = {
  colors: ['#20836D00', '#20836D'],
  locations: [0, 1],
  ...degToVector2(-90),
};

export const COLOR_GRADIENT_STANDARD_REVERT_DARK: ColorGradient = {
  colors: ['#2BBA9A00', '#2BBA9A'],
  locations: [0, 1],
  ...degToVector2(-90),
};

export const COLOR_GRADIENT_PREMIUM: ColorGradient = {
  colors: ['#19003800', '#190038'],
  locations: [0, 1],
  ...degToVector2(90),
};

export const COLOR_GRADIENT_PREMIUM__DARK: ColorGradient = {
  colors: ['#946EC100', '#946EC1'],
  locations: [0, 1],
  ...degToVector2(90),
};

export const COLOR_GRADIENT_PREMIUM_REVERT: ColorGradient = {
  colors: ['#3B186800', '#190038'],
  locations: [0, 1],
  ...degToVector2(-90),
};

export const COLOR_GRADIENT_PREMIUM_REVERT__DARK: ColorGradient = {
  colors: ['#946EC100', '#946EC1'],
  locations: [0, 1],
  ...degToVector2(-90),
};

export const COLOR_GRADIENT_ULTRA: ColorGradient = {
  colors: ['#D24D0B00', '#D24D0B'],
  locations: [0, 1],
  ...degToVector2(90),
};

export const COLOR_GRADIENT_ULTRA__DARK: ColorGradient = {
  colors: ['#D24D0B00', '#D24D0B'],
  locations: [0, 1],
  ...degToVector2(90),
};

export const COLOR_GRADIENT_ULTRA_REVERT: ColorGradient = {
  colors: ['#3B186800', '#D24D0B'],
  locations: [0, 1],
  ...degToVector2(-90),
};

export const COLOR_GRADIENT_ULTRA_REVERT__DARK: ColorGradient = {
  colors: ['#D24D0B00', '#D24D0B'],
  locations: [0, 1],
  ...degToVector2(-90),
};

export const COLOR_GRADIENT_STORIES: ColorGradient = {
  colors: ['#1F7A66', '#141616', '#141616'],
  locations: [0.2, 0.9, 1.01],
  ...degToVector2(185),
};

export const COLOR_GRADIENT_STORIES_FILL: ColorGradient = {
  colors: ['rgba(20, 22, 22, 0.0)', '#141616'],
  locations: [0.5, 0.8],
  ...degToVector2(180),
};

export const COLOR_GRADIENT_STORIES_FILL2: ColorGradient = {
  colors: ['rgba(20, 22, 22, 0.0)', '#141616'],
  locations: [0.4, 1],
  ...degToVector2(180),
};

export const COLOR_GRADIENT_WARNING: ColorGradient = {
  colors: ['#F08B2E', '#F4E130'],
  locations: [0.15, 1],
  ...degToVector2(102.68),
};

export const COLOR_GRADIENT_ERROR: ColorGradient = {
  colors: ['#EB0038', '#FF8989'],
  locations: [0, 1],
  ...degToVector2(114.44),
};

export const COLOR_GRADIENT_ORANGE: ColorGradient = {
  colors: ['#F35320', '#FFCB7C'],
  locations: [0.15, 1],
  ...degToVector2(102.68),
};

export const COLOR_GRADIENT_COLORFUL: ColorGradient = {
  colors: ['#F35320', '#FAE73F', '#49FF7C'],
  locations: [0.4, 0.7, 1],
  ...degToVector2(102.68),
};

const themed = (light: ColorGradient, dark: ColorGradient) => new ThemedStyleValue({ light, dark });

export const COLOR_GRADIENT_STANDARD__THEMED = themed(
  COLOR_GRADIENT_STANDARD,
  COLOR_GRADIENT_STANDARD_DARK,
);
export const COLOR_GRADIENT_REVERT_STANDARD__THEMED = themed(
  COLOR_GRADIENT_STANDARD_REVERT,
  COLOR_GRADIENT_STANDARD_REVERT_DARK,
);
export const COLOR_GRADIENT_PREMIUM__THEMED = themed(
  COLOR_GRADIENT_PREMIUM,
  COLOR_GRADIENT_PREMIUM__DARK,
);
export const COLOR_GRADIENT_REVERT_PREMIUM__THEMED = themed(
  COLOR_GRADIENT_PREMIUM_REVERT,
  COLOR_GRADIENT_PREMIUM_REVERT__DARK,
);
export const COLOR_GRADIENT_ULTRA__THEMED = themed(
  COLOR_GRADIENT_ULTRA,
  COLOR_GRADIENT_ULTRA__DARK,
);
export const COLOR_GRADIENT_REVERT_ULTRA__THEMED = themed(
  COLOR_GRADIENT_ULTRA_REVERT,
  COLOR_GRADIENT_ULTRA_REVERT__DARK,
);
