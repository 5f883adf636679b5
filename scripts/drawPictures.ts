import { readdirSync, readFileSync } from 'node:fs';
import { join, parse } from 'node:path';

import type { Browser } from 'playwright-core';

import {
  COLOR_ADDITIONAL_ORANGE,
  COLOR_BACKGROUND__DARK,
  COLOR_DELIMITER,
  COLOR_DELIMITER__DARK,
  COLOR_ERROR,
  COLOR_ERROR_TEXT__DARK,
  COLOR_GREEN_LIGHT,
  COLOR_GREY,
  COLOR_GREY_DARK,
  COLOR_INPUT_DISABLED_DARK,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_PRIMARY_DARK,
  COLOR_PRIMARY_LIGHT,
  COLOR_SECONDARY,
  COLOR_TITLE_ACTIVE,
  COLOR_UNDERLAY,
  COLOR_WARNING,
} from '../src/theme/colors';

import { launchBrowser } from './browser';
import { mainProgram, ROOT, say } from './processes';

type Picture = {
  /** Width and height in pixels. */
  size: number;
  /** The share of the width that the app's mark takes. */
  mark: number;
  color?: string;
  background: string;
};

/** Pictures for companies that have none. They must also look right when the app cuts them to a circle. */
const drawStub = (theme: string, color: string, background: string) =>
  ['', '@2x', '@3x'].map((scale, index): [string, Picture] => [
    `src/img/mock/logo-tolvaro-${theme}${scale}.png`,
    { size: 96 * (index + 1), mark: 0.62, color, background },
  ]);

/** The pictures that show the app's mark, by file. */
const PICTURES: Record<string, Picture> = {
  'assets/icon.png': { size: 1024, mark: 0.62, background: COLOR_PRIMARY },
  // Android cuts off the outer third of this picture.
  'assets/adaptive-icon.png': { size: 1024, mark: 0.42, background: 'transparent' },
  'assets/splash.png': { size: 512, mark: 0.9, background: 'transparent' },
  // The icon of notifications on Android, which shows only its shape.
  'assets/notification.png': { size: 96, mark: 0.9, background: 'transparent' },
  'assets/favicon.png': { size: 64, mark: 0.8, background: COLOR_PRIMARY },
  ...Object.fromEntries([
    ...drawStub('light', COLOR_PRIMARY, COLOR_UNDERLAY),
    ...drawStub('dark', COLOR_PRIMARY_LIGHT, COLOR_DELIMITER__DARK),
  ]),
};

/** Folders with drawings of the app's other pictures, and the size of those pictures in points. */
const DRAWINGS = {
  promo: { width: 375, height: 340 },
  featured: { width: 260, height: 260 },
  topUp: { width: 190, height: 320 },
  qualification: { width: 160, height: 140 },
  company: { width: 375, height: 150 },
  passports: { width: 260, height: 366 },
  welcomeTest: { width: 290, height: 272 },
  recommendation: { width: 64, height: 64 },
  alerts: { width: 345, height: 106 },
  cashback: { width: 96, height: 96 },
  cashbackRow: { width: 24, height: 28 },
  frost: { width: 375, height: 168 },
  stories: { width: 375, height: 812 },
};

type DrawingFolder = keyof typeof DRAWINGS;

/** Pixels per point. */
const SCALE = 3;

/** Colours the shapes of a drawing. The class of a shape says what it is. */
const drawingStyle = (pale: string, card: string, line: string, light: string, grey: string) => `
  body { margin: 0 }
  path, rect, circle { stroke-linecap: round; stroke-linejoin: round }
  .pale { fill: ${pale} }
  .card { fill: ${card} }
  .edge { stroke: ${line}; stroke-width: 2 }
  .main { fill: ${COLOR_PRIMARY} }
  .light { fill: ${light} }
  .grey { fill: ${grey} }
  .bow { fill: none; stroke: ${light}; stroke-width: 11 }
  .coin { fill: ${COLOR_SECONDARY}; stroke: ${card}; stroke-width: 5 }
  .line, .grid { fill: none; stroke: ${line}; stroke-width: 3 }
  .grid { stroke-width: 1.5 }
  .rough { fill: none; stroke: ${grey}; stroke-width: 3 }
  .calm { fill: none; stroke: ${COLOR_PRIMARY}; stroke-width: 6 }
  .fill { fill: ${COLOR_PRIMARY_LIGHT}; opacity: 0.18 }
  .mark { fill: none; stroke: ${COLOR_OFF_WHITE}; stroke-width: 3 }
  .mark__wide { stroke-width: 4.5 }
  .mark__soft { opacity: 0.7 }
  .stitch { fill: none; stroke: ${COLOR_PRIMARY_LIGHT}; stroke-width: 2; stroke-dasharray: 7 7 }`;

const DRAWING_STYLES = {
  '': drawingStyle(COLOR_UNDERLAY, COLOR_OFF_WHITE, COLOR_DELIMITER, COLOR_GREEN_LIGHT, COLOR_GREY),
  '-dark': drawingStyle(
    COLOR_DELIMITER__DARK,
    COLOR_BACKGROUND__DARK,
    COLOR_INPUT_DISABLED_DARK,
    COLOR_PRIMARY_DARK,
    COLOR_GREY_DARK,
  ),
};

/** The pictures that are the same in both themes, such as those of passports. */
const isForBothThemes = (name: string) =>
  /^(passport|recommendation|background--warning|fire|base-cashback|cashback-[ip]|frost|stories)/.test(
    name,
  );

/** Pictures of one theme are named after it. Only the older ones for the light theme aren't. */
const endingOf = (folder: DrawingFolder, theme: string) =>
  folder === 'alerts' ? theme || '-light' : theme;

async function draw(browser: Browser, folder: DrawingFolder, name: string) {
  const isForBoth = isForBothThemes(name);
  const styles = isForBoth ? { '': DRAWING_STYLES[''] } : DRAWING_STYLES;
  const svg = readFileSync(join(ROOT, 'assets', folder, `${name}.svg`), 'utf8');
  for (const [ending, style] of Object.entries(styles)) {
    const page = await browser.newPage({ viewport: DRAWINGS[folder], deviceScaleFactor: SCALE });
    await page.setContent(`<style>${style}</style>${svg}`);
    const isInFolder = !isForBoth || folder === 'alerts';
    const theme = isForBoth ? '' : endingOf(folder, ending);
    const path = `src/img/${isInFolder ? `${folder}/` : ''}${name}${theme}.png`;
    await page.screenshot({ path: join(ROOT, path), omitBackground: true });
    say(path);
  }
}

/** The gauge of diversification: its scale, and needles whose colour tells how well the money is spread. */
const GAUGE: Record<string, { drawing: 'base' | 'needle'; color: string; hub?: string }> = {
  base: { drawing: 'base', color: COLOR_GREY_DARK },
  'level-high-light': { drawing: 'needle', color: COLOR_PRIMARY },
  'level-high-2-light': { drawing: 'needle', color: COLOR_SECONDARY },
  'level-middle-light': { drawing: 'needle', color: COLOR_WARNING },
  'level-middle-2-light': { drawing: 'needle', color: COLOR_ADDITIONAL_ORANGE },
  'level-low-light': { drawing: 'needle', color: COLOR_ERROR },
  'level-high-dark': { drawing: 'needle', color: COLOR_PRIMARY_LIGHT, hub: COLOR_TITLE_ACTIVE },
  'level-middle-dark': { drawing: 'needle', color: COLOR_WARNING, hub: COLOR_TITLE_ACTIVE },
  'level-middle-2-dark': {
    drawing: 'needle',
    color: COLOR_ADDITIONAL_ORANGE,
    hub: COLOR_TITLE_ACTIVE,
  },
  'level-low-dark': { drawing: 'needle', color: COLOR_ERROR_TEXT__DARK, hub: COLOR_TITLE_ACTIVE },
};

async function drawGauge(browser: Browser, name: string) {
  const { drawing, color, hub = COLOR_OFF_WHITE } = GAUGE[name] as (typeof GAUGE)[string];
  const svg = readFileSync(join(ROOT, 'assets', 'diversification', `${drawing}.svg`), 'utf8');
  const page = await browser.newPage({
    viewport: { width: 264, height: 264 },
    deviceScaleFactor: SCALE,
  });
  await page.setContent(`<style>
    body { margin: 0 }
    .arc, .tick { fill: none; stroke: ${color}; stroke-linecap: round }
    .arc { stroke-width: 10; opacity: 0.35 }
    .tick { stroke-width: 2.5 }
    .tick__small { stroke-width: 1.5; opacity: 0.6 }
    .needle { fill: ${color} }
    .hub { fill: ${hub} }
  </style>${svg}`);
  const path = `src/img/diversification-${name}.png`;
  await page.screenshot({ path: join(ROOT, path), omitBackground: true });
  say(path);
}

mainProgram(async () => {
  const browser = await launchBrowser();
  const own = (Object.keys(DRAWINGS) as DrawingFolder[]).flatMap((folder) =>
    readdirSync(join(ROOT, 'assets', folder)).map((file) =>
      draw(browser, folder, parse(file).name),
    ),
  );
  await Promise.all([...own, ...Object.keys(GAUGE).map((name) => drawGauge(browser, name))]);
  const svg = readFileSync(join(ROOT, 'assets', 'mark.svg'), 'utf8');
  const drawings = Object.entries(PICTURES).map(async ([path, picture]) => {
    const { size, mark, color = COLOR_OFF_WHITE, background } = picture;
    const page = await browser.newPage({ viewport: { width: size, height: size } });
    await page.setContent(
      `<style>body { margin: 0; height: 100vh; display: grid; place-items: center; background: ${background} }
       svg { width: ${mark * 100}vw; stroke: ${color} }</style>${svg}`,
    );
    await page.screenshot({ path: join(ROOT, path), omitBackground: true });
    say(path);
  });
  await Promise.all(drawings);
  await browser.close();
});
