import type { ReactElement } from 'react';
import type { ViewStyle } from 'react-native';

import { loadSvg } from '#/platform/svg';
import { COLOR_GREY } from '#/theme';

export type IconProps = { color?: string; size?: number };

export type IconComponent = (props: IconProps) => ReactElement;

export type Shape = {
  path: string;
  filled: boolean;
  /** Width of the line around the shape; 0 for none. */
  pen: number;
  /** A colour that the shape keeps, whatever colour the icon is given. */
  color?: string;
};

export type Picture = {
  /** Width and height of the grid that the paths are drawn on. */
  grid: readonly [width: number, height: number];
  shapes: readonly Shape[];
};

/**
 * The usual line width, in units of the grid. An icon that is drawn larger or smaller than its grid needs another one,
 * so that the lines of all icons look equally heavy.
 */
const PEN = 1.5;

export const line = (path: string, pen = PEN): Shape => ({ path, filled: false, pen });

/** A filled shape. A path inside another one cuts a hole into it. */
export const solid = (path: string): Shape => ({ path, filled: true, pen: 0 });

/** A filled shape with rounded corners. A line around it makes it larger than its path, by half of `pen` per side. */
export const soft = (path: string, pen = PEN): Shape => ({ path, filled: true, pen });

export const inColor = (color: string, shape: Shape): Shape => ({ ...shape, color });

export const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`;

type Area = {
  width: number;
  height: number;
  color: string;
  /** Must be a list, because the types of `react-native-svg` for browsers accept nothing else. */
  style?: ViewStyle[];
};

export function draw({ grid, shapes }: Picture, { width, height, color, style }: Area) {
  const { Path, Svg } = loadSvg();
  return (
    <Svg width={width} height={height} viewBox={`0 0 ${grid.join(' ')}`} style={style}>
      {shapes.map(({ path, filled, pen, color: own = color }) => (
        <Path
          key={path}
          d={path}
          fill={filled ? own : 'none'}
          fillRule="evenodd"
          stroke={pen ? own : 'none'}
          strokeWidth={pen}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      ))}
    </Svg>
  );
}

/** An icon in a square of the size that it is given. */
export const scalableIcon =
  (defaultSize: number, picture: Picture, defaultColor = COLOR_GREY): IconComponent =>
  ({ size = defaultSize, color = defaultColor }) =>
    draw(picture, { width: size, height: size, color });

/** An icon that always has the size of its grid, even in a `Button`, which gives every icon a size. */
export const fixedIcon =
  (picture: Picture, defaultColor = COLOR_GREY): IconComponent =>
  ({ color = defaultColor }) => {
    const [width, height] = picture.grid;
    return draw(picture, { width, height, color });
  };
