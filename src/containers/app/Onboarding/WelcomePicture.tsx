/*
 * Draws a fixed illustration of 253 by 263 units from SVG path strings, which are put together
 * once, when the module loads. The component lays them over one another: trails first, filled
 * shapes next, ticks on top.
 */
import { circle } from '#/components/icons/Icons/drawing';
import { loadSvg } from '#/platform/svg';
import {
  COLOR_BACKGROUND,
  COLOR_GREY,
  COLOR_GREY_DARK,
  COLOR_GREY_LIGHT,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY_DARK,
} from '#/theme';

/**
 * Goes clockwise from the end of the top left corner, by relative lines and quarter arcs. The
 * radius may be half of the shorter side at most: for box(111, 30, 31, 6, 3) the upright runs are
 * 6 - 2 * 3 = 0 long, and a larger radius would turn them backwards.
 */
const box = (x: number, y: number, width: number, height: number, radius: number) =>
  `M${x + radius} ${y}h${width - 2 * radius}a${radius} ${radius} 0 0 1 ${radius} ${radius}v${height - 2 * radius}a${radius} ${radius} 0 0 1 ${-radius} ${radius}h${2 * radius - width}a${radius} ${radius} 0 0 1 ${-radius} ${-radius}v${2 * radius - height}a${radius} ${radius} 0 0 1 ${radius} ${-radius}Z`;

const TRAILS = [
  'M74 84C44 84 50 44 22 44',
  'M74 176C38 176 52 222 18 222',
  'M179 66C212 66 204 30 232 30',
  'M179 150C216 150 208 196 236 196',
].join('');

const ENDS = [circle(14, 44, 8), circle(10, 222, 5), circle(240, 30, 5), circle(243, 196, 8)].join(
  '',
);

const PHONE = box(70, 14, 113, 235, 20);
const SCREEN = box(78, 22, 97, 219, 13);
const SPEAKER = box(111, 30, 31, 6, 3);

const CARD = box(88, 50, 77, 46, 8);
const SUM = box(97, 60, 36, 6, 3) + box(97, 73, 54, 9, 4);

const BARS = [box(92, 146, 13, 30, 3), box(111, 132, 13, 44, 3), box(130, 138, 13, 38, 3)].join('');
const BEST_BAR = box(149, 112, 13, 64, 3);
const LINES = box(92, 190, 70, 6, 3) + box(92, 203, 46, 6, 3);
const BUTTON = box(92, 219, 70, 12, 6);

/**
 * Both ticks are placed by hand inside the two ENDS of radius 8, around (14, 44) and (243, 196),
 * so they have to move together with them.
 */
const TICK = 'M10.5 44l2.5 2.5 4.5-5M239.5 196l2.5 2.5 4.5-5';

/**
 * Later entries cover earlier ones: the screen has to follow the phone, and the sums have to
 * follow the card.
 */
const SHAPES = [
  [PHONE, COLOR_GREY_LIGHT],
  [SCREEN, COLOR_BACKGROUND],
  [SPEAKER + BARS, COLOR_GREY],
  [CARD, COLOR_OFF_WHITE],
  [SUM + LINES, COLOR_GREY_LIGHT],
  [ENDS + BEST_BAR + BUTTON, COLOR_PRIMARY_DARK],
] as const;

/**
 * The trails need the round caps: their dashes are 0 long, so what is seen of each is its cap, a
 * dot 3 wide, repeated every 8 units.
 */
const pen = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** A phone that shows an investor's money, with dotted lines leading to it. */
export function WelcomePicture() {
  const { Path, Svg } = loadSvg();
  return (
    <Svg width={253} height={263} viewBox="0 0 253 263">
      <Path d={TRAILS} {...pen} stroke={COLOR_GREY_DARK} strokeWidth={3} strokeDasharray="0 8" />
      {SHAPES.map(([path, color]) => (
        <Path key={color} d={path} fill={color} />
      ))}
      <Path d={TICK} {...pen} stroke={COLOR_OFF_WHITE} strokeWidth={2} />
    </Svg>
  );
}
