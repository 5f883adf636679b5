import { COLOR_GREY_LIGHT } from '#/theme';

import { draw, type IconComponent, type Picture } from '../Icons/drawing';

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
