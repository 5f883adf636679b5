import type { ReactElement } from 'react';

import { COLOR_GREY_LIGHT } from '#/theme';

import { draw, type IconComponent, type IconProps, type Picture } from '../Icons/drawing';

/** An empty colour or a size of 0 counts as none: the icon then takes its own colour and the size of its grid. */
export const tabBarIcon =
  (picture: Picture, defaultColor = COLOR_GREY_LIGHT): IconComponent =>
  ({ size, color }) => {
    const [width, height] = picture.grid;
    return draw(picture, {
      width: size || width,
      height: size || height,
      color: color || defaultColor,
    });
  };

/** An icon without a size and colour of its own. */
export type BareIcon = (props: Required<IconProps>) => ReactElement;
