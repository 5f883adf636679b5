/** Where a finger touched the slide, in points, and when, in milliseconds. */
export type TouchPoint = { x: number; y: number; time: number };

export type SlideGesture = 'next' | 'previous' | 'down';

const SWIPE_LENGTH = 100;
const TAP_TIME = 200;

export const isSwipeLong = (start: TouchPoint, end: TouchPoint) =>
  Math.hypot(end.x - start.x, end.y - start.y) > SWIPE_LENGTH;

/** Tells which gesture a touch was on a slide of this width. A quick swipe upwards counts as a tap where it ended. */
export function gestureOf(
  start: TouchPoint,
  end: TouchPoint,
  width: number,
): SlideGesture | undefined {
  const time = end.time - start.time;
  if (time > 0 && isSwipeLong(start, end)) {
    const [right, down] = [end.x - start.x, end.y - start.y];
    if (-right > Math.abs(down)) {
      return 'next';
    }
    if (right > Math.abs(down)) {
      return 'previous';
    }
    if (down > Math.abs(right)) {
      return 'down';
    }
  }
  if (time > TAP_TIME) {
    return undefined;
  }
  return end.x <= width / 2 ? 'previous' : 'next';
}
