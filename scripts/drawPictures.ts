import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import {
  COLOR_DELIMITER__DARK,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  COLOR_PRIMARY_LIGHT,
  COLOR_UNDERLAY,
} from '../src/theme/colors';

import { launchBrowser } from './browser';
import { mainProgram, ROOT, say } from './processes';

type Picture = {
  /** Width and height in pixels. */
  size: number;
  /** The mark's share of them. */
  mark: number;
  color?: string;
  background: string;
};

/** In place of a company's picture, whole or cut to a circle. */
const drawStub = (theme: string, color: string, background: string) =>
  ['', '@2x', '@3x'].map((scale, index): [string, Picture] => [
    `src/img/mock/logo-tolvaro-${theme}${scale}.png`,
    { size: 96 * (index + 1), mark: 0.62, color, background },
  ]);

/** What is wanted as pixels, drawn from the app's mark. */
const PICTURES: Record<string, Picture> = {
  'assets/icon.png': { size: 1024, mark: 0.62, background: COLOR_PRIMARY },
  // Android cuts a third off the layer's edges.
  'assets/adaptive-icon.png': { size: 1024, mark: 0.42, background: 'transparent' },
  'assets/splash.png': { size: 512, mark: 0.9, background: 'transparent' },
  'assets/favicon.png': { size: 64, mark: 0.8, background: COLOR_PRIMARY },
  ...Object.fromEntries([
    ...drawStub('light', COLOR_PRIMARY, COLOR_UNDERLAY),
    ...drawStub('dark', COLOR_PRIMARY_LIGHT, COLOR_DELIMITER__DARK),
  ]),
};

mainProgram(async () => {
  const browser = await launchBrowser();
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
