/** Place and size of a view in the app's window, in whole points. */
export type WindowRect = { x: number; y: number; width: number; height: number };

type Size = Pick<WindowRect, 'width' | 'height'>;

/** Adds up how far two rectangles differ in place and size. */
export const differenceOf = (one: WindowRect, other: WindowRect) =>
  Math.abs(one.x - other.x) +
  Math.abs(one.y - other.y) +
  Math.abs(one.width - other.width) +
  Math.abs(one.height - other.height);

export const isEmpty = ({ width, height }: WindowRect) => width === 0 || height === 0;

/** True if any part of the rectangle lies within the window. */
export const isInWindow = ({ x, y, width, height }: WindowRect, window: Size) =>
  x + width > 0 && x < window.width && y + height > 0 && y < window.height;

/** Styles of the lit spot around a target, and of the four dark parts that cover the rest of the window. */
export function computeStylesForRect({ x, y, width, height }: WindowRect, margin = 0) {
  const left = x - margin;
  const top = y - margin;
  const spotWidth = width + 2 * margin;
  const spotHeight = height + 2 * margin;
  return {
    left: { left: 0, top: 0, bottom: 0, width: left },
    top: { left, top: 0, width: spotWidth, height: top },
    right: { left: left + spotWidth, top: 0, right: 0, bottom: 0 },
    bottom: { left, top: top + spotHeight, width: spotWidth, bottom: 0 },
    spot: { left, top, width: spotWidth, height: spotHeight },
  };
}
