import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { COLOR_PRIMARY } from '../src/theme/colors';

import { launchBrowser } from './browser';
import { mainProgram, ROOT, say } from './processes';

/** The pictures that stores, phones and browsers want as pixels, drawn from the app's mark. */
const PICTURES = {
  'icon.png': { size: 1024, mark: 0.62, background: COLOR_PRIMARY },
  // Android cuts a third off the layer's edges.
  'adaptive-icon.png': { size: 1024, mark: 0.42, background: 'transparent' },
  'splash.png': { size: 512, mark: 0.9, background: 'transparent' },
  'favicon.png': { size: 64, mark: 0.8, background: COLOR_PRIMARY },
};

mainProgram(async () => {
  const browser = await launchBrowser();
  const svg = readFileSync(join(ROOT, 'assets', 'mark.svg'), 'utf8');
  const drawings = Object.entries(PICTURES).map(async ([name, { size, mark, background }]) => {
    const page = await browser.newPage({ viewport: { width: size, height: size } });
    await page.setContent(
      `<style>body { margin: 0; height: 100vh; display: grid; place-items: center; background: ${background} }
       svg { width: ${mark * 100}vw }</style>${svg}`,
    );
    await page.screenshot({ path: join(ROOT, 'assets', name), omitBackground: true });
    say(`assets/${name}`);
  });
  await Promise.all(drawings);
  await browser.close();
});
