/*
 * Renders icons and compares the size and colours that reach the SVG elements, so the builders in
 * `drawing` and `tabBarIcon` are tested through real icons. The table covers defaults, given
 * values, fixed colours and empty values.
 */
import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { PathProps } from 'react-native-svg';

import { loadSvg } from '#/platform/svg';
import { COLOR_BODY, COLOR_ERROR, COLOR_GREY, COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';

import * as ButtonIcons from '../ButtonIcons';
import * as TabBarIcons from '../TabBarIcons';

import * as Icons from './';

/**
 * `draw` gets its components from the same loader, and the searches by type below find elements
 * only if both sides hold the same components.
 */
const { Path, Svg } = loadSvg();

/**
 * Drops `none`, which `draw` sets for a missing fill or line, so only visible colours remain.
 */
const colorsOf = ({ fill, stroke }: PathProps) =>
  [fill, stroke].filter((color) => color !== 'none');

/** The size of an icon and all colours in it, as they are drawn. */
function getLook(icon: ReactElement) {
  const drawing = render(icon);
  const { width, height } = drawing.UNSAFE_getByType(Svg).props;
  const colors = drawing.UNSAFE_getAllByType(Path).flatMap(({ props }) => colorsOf(props));
  return { size: [width, height], colors: [...new Set(colors)] };
}

/**
 * Differs from the own size and colour of each icon that it is passed to, so an ignored property
 * shows up in the result.
 */
const given = { size: 40, color: COLOR_BODY };
const empty = { size: 0, color: '' };

test.each<[string, ReactElement, size: number[], ...colors: string[]]>([
  ['an icon has a size and a colour of its own', Icons.PhoneIcon({}), [22, 22], COLOR_GREY],
  ['an icon takes the given size and colour', Icons.PhoneIcon(given), [40, 40], COLOR_BODY],
  ['the error icon is red by itself', Icons.ErrorIcon({}), [14, 14], COLOR_ERROR],
  ['a tick stays green', Icons.TariffIncludeIcon(given), [40, 40], COLOR_PRIMARY],
  [
    'an arrow keeps its size and the colour of its shaft',
    Icons.ButtonRightArrowIcon(given),
    [21, 20],
    COLOR_GREY_LIGHT,
    COLOR_BODY,
  ],
  ['a tab icon takes the given size and colour', TabBarIcons.HomeIcon(given), [40, 40], COLOR_BODY],
  ['an empty size and colour count as none', TabBarIcons.HomeIcon(empty), [20, 19], COLOR_PRIMARY],
  [
    'most tab icons are grey by themselves',
    TabBarIcons.MarketIcon(empty),
    [18, 19],
    COLOR_GREY_LIGHT,
  ],
])('%s', (_, icon, size, ...colors) => {
  // The order of colours counts: it is that of first appearance, so the arrow's shaft comes before
  // its head.
  expect(getLook(icon)).toEqual({ size, colors });
});

test('a button icon has the given margins at its left and right', () => {
  const { props } = render(ButtonIcons.ButtonSearchIcon(3, 5)).UNSAFE_getByType(Svg);
  expect(props).toMatchObject({
    width: 18,
    height: 18,
    style: [{ marginLeft: 3, marginRight: 5 }],
  });
});
