/*
 * Draws a ghost from path strings in a box of 158 by 146 units. Later paths cover earlier ones, so
 * their order matters: the eyes lie on the body, and the crosses on the eyes.
 */
import { circle } from '#/components/icons/Icons/drawing';
import { loadSvg } from '#/platform/svg';
import { COLOR_GHOST_SHADE, COLOR_OFF_WHITE, COLOR_PRIMARY } from '#/theme';

const PEN = 6.9;

/**
 * The hem is four arcs, each 20 units wide, which lead from x = 119 back to 39.
 */
const BODY =
  'M39 62a40 40 0 0 1 80 0v66a10 10 0 0 1-20 0a10 10 0 0 1-20 0a10 10 0 0 1-20 0a10 10 0 0 1-20 0Z';
const ARMS =
  'M39 86C26 88 14 80 10 62c-2-9 8-13 13-6 4 6 9 9 16 9M119 86c13 2 25-6 29-24 2-9-8-13-13-6-4 6-9 9-16 9';
const TONGUE = 'M80 89v7a8 8 0 0 0 16 0v-7';
const CROSSES = 'm58 56 11 11m0-11L58 67M89 56l11 11m0-11L89 67';
const MOUTH = 'M62 88h36';

/**
 * The centres match the crosses: the left one spans 58 to 69, with its middle at 63.5.
 */
const EYES = `${circle(63.5, 61.5, 13)}${circle(94.5, 61.5, 13)}`;

/** A ghost with crosses for eyes, which stands for a crashed app. */
export function PlaceholderImage() {
  const { Path, Svg } = loadSvg();
  // Spread before a path's own properties, which can then override the fill and the width.
  const outline = {
    fill: 'none',
    stroke: COLOR_PRIMARY,
    strokeWidth: PEN,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
  return (
    <Svg width={158} height={146} viewBox="0 0 158 146">
      <Path d={BODY} {...outline} fill={COLOR_GHOST_SHADE} />
      <Path d={ARMS} {...outline} />
      <Path d={EYES} fill={COLOR_OFF_WHITE} />
      <Path d={TONGUE} {...outline} fill={COLOR_GHOST_SHADE} strokeWidth={5} />
      <Path d={`${CROSSES}${MOUTH}`} {...outline} strokeWidth={5} />
    </Svg>
  );
}
