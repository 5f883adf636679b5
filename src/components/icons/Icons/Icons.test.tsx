import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import Svg, { Path, type PathProps } from 'react-native-svg';

import { COLOR_BODY, COLOR_ERROR, COLOR_GREY, COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';

import * as ButtonIcons from '../ButtonIcons';
import * as TabBarIcons from '../TabBarIcons';

import * as Icons from './';

const paintsOf = ({ fill, stroke }: PathProps) =>
  [fill, stroke].filter((paint) => paint !== 'none');

function look(icon: ReactElement) {
  const drawing = render(icon);
  const { width, height } = drawing.UNSAFE_getByType(Svg).props;
  const paints = drawing.UNSAFE_getAllByType(Path).flatMap(({ props }) => paintsOf(props));
  return { area: [width, height], colors: [...new Set(paints)] };
}

const asked = { size: 40, color: COLOR_BODY };
const empty = { size: 0, color: '' };

test.each<[string, ReactElement, area: number[], ...colors: string[]]>([
  ['size and colour by default', Icons.PhoneIcon({}), [22, 22], COLOR_GREY],
  ['size and colour as asked', Icons.PhoneIcon(asked), [40, 40], COLOR_BODY],
  ['a sign in its own colour', Icons.ErrorIcon({}), [14, 14], COLOR_ERROR],
  ['a colour that stays', Icons.TariffIncludeIcon(asked), [40, 40], COLOR_PRIMARY],
  [
    'a size that stays, and a shaft that keeps its colour',
    Icons.ButtonRightArrowIcon(asked),
    [21, 20],
    COLOR_GREY_LIGHT,
    COLOR_BODY,
  ],
  ['a tab, size and colour as asked', TabBarIcons.HomeIcon(asked), [40, 40], COLOR_BODY],
  ['a tab, both empty', TabBarIcons.HomeIcon(empty), [20, 19], COLOR_PRIMARY],
  ['another tab, both empty', TabBarIcons.MarketIcon(empty), [18, 19], COLOR_GREY_LIGHT],
])('%s', (_, icon, area, ...colors) => {
  expect(look(icon)).toEqual({ area, colors });
});

test('a button icon leaves the asked space on either side of its drawing', () => {
  const { props } = render(ButtonIcons.ButtonSearchIcon(3, 5)).UNSAFE_getByType(Svg);
  expect(props).toMatchObject({
    width: 18,
    height: 18,
    style: [{ marginLeft: 3, marginRight: 5 }],
  });
});
