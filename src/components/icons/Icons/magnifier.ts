/*
 * Describes a magnifying glass as one stroked path, ring and handle together.
 */
import { circle, line, type Picture } from './drawing';

export const magnifier: Picture = {
  grid: [15, 16],
  shapes: [line(circle(6.5, 7, 5.5) + 'M10.5 11 14 14.5')],
};
