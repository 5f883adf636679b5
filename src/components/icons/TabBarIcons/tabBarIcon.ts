import type { ReactElement } from 'react';

import { COLOR_GREY_LIGHT } from '#/theme';

import { draw, type IconComponent, type IconProps, type Picture } from '../Icons/drawing';

/** Builds an icon of the tab bar. An empty colour or a size of 0 stands for the icon's own colour or size. */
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

/** An icon that must always be given a size and a colour. */
export type BareIcon = (props: Required<IconProps>) => ReactElement;
