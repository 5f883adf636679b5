import { degToVector2 } from './gradients';

it.each([
  [0, [0.5, 1], [0.5, 0]],
  [45, [0, 1], [1, 0]],
  [90, [0, 0.5], [1, 0.5]],
  [135, [0, 0], [1, 1]],
  [180, [0.5, 0], [0.5, 1]],
  [-90, [1, 0.5], [0, 0.5]],
  [360, [0.5, 1], [0.5, 0]],
])('a gradient at %i degrees runs from %j to %j', (angle, from, to) => {
  const { start, end } = degToVector2(angle);
  const ends = [start.x, start.y, end.x, end.y];
  expect(ends).toEqual([...from, ...to].map((part) => expect.closeTo(part)));
});
