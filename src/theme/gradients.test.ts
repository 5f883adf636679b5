import { degToVector2 } from './gradients';

it.each([
  [0, 'up', [0.5, 1], [0.5, 0]],
  [45, 'up to the right', [0, 1], [1, 0]],
  [90, 'to the right', [0, 0.5], [1, 0.5]],
  [135, 'down to the right', [0, 0], [1, 1]],
  [180, 'down', [0.5, 0], [0.5, 1]],
  [-90, 'to the left', [1, 0.5], [0, 0.5]],
  [360, 'up', [0.5, 1], [0.5, 0]],
])('a gradient at %i degrees runs %s', (angle, _direction, from, to) => {
  const { start, end } = degToVector2(angle);
  const ends = [start.x, start.y, end.x, end.y];
  expect(ends).toEqual([...from, ...to].map((part) => expect.closeTo(part)));
});
