import { randomUUID } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

import { build } from 'esbuild';
import subsetFont from 'subset-font';

import { scriptElement } from '../src/platform/pageText';
import { WEBVIEW_JS_INLINE_HANDLER } from '../src/utils/webBridgeScript';

const ROOT = dirname(__dirname);

export const CHART_PAGE_SOURCES = join(ROOT, 'src', 'components', 'charts', 'page');

const OUTPUT = join(CHART_PAGE_SOURCES, 'parts.html');

/** The letters that the page gets of the app's font: Latin, Russian and common signs. Others look like the phone's. */
const LETTERS = [
  ...Array.from({ length: 0xc0 - 0x20 }, (_, index) => String.fromCharCode(0x20 + index)),
  ...Array.from({ length: 0x60 }, (_, index) => String.fromCharCode(0x400 + index)),
  '–—…№₽“”„−×',
].join('');

type FontModule = typeof import('../src/theme/fontInlineStyles');

async function embedFont(path: string) {
  const small = await subsetFont(await readFile(path), LETTERS, {
    targetFormat: 'woff2',
    noLayoutClosure: true,
  });
  return `data:font/woff2;base64,${small.toString('base64')}`;
}

async function buildStyles() {
  // Here, requiring a font gives its path. In the app, Metro makes a number of it.
  require.extensions['.ttf'] = (module, path) => {
    module.exports = path;
  };
  const { buildFontInlineStyles } = require('../src/theme/fontInlineStyles') as FontModule;
  return `<style>${await buildFontInlineStyles((path) => embedFont(String(path)))}</style>`;
}

async function buildScripts() {
  const { outputFiles } = await build({
    entryPoints: [join(CHART_PAGE_SOURCES, 'index.ts')],
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
    // Old phones have old web views.
    target: ['chrome80', 'safari15'],
    logLevel: 'silent',
    absWorkingDir: ROOT,
  });
  // The library stays a script of its own: inside ours, browsers would read it twice before it runs.
  const library = await readFile(require.resolve('apexcharts/dist/apexcharts.min.js'), 'utf8');
  const own = outputFiles.map(({ text }) => text);
  return [WEBVIEW_JS_INLINE_HANDLER, library, ...own].map(scriptElement);
}

/**
 * Packs what all charts share into one file: the font, the library and our own scripts. The app ships that file, and
 * reads it for its first chart. Metro and Jest pack it whenever they read their settings, so it is always there.
 */
export async function writeChartPage() {
  const text = [await buildStyles(), ...(await buildScripts())].join('\n');
  // An unchanged file isn't touched, because whoever watches the sources would build the app again.
  if (text === (await readFile(OUTPUT, 'utf8').catch(() => undefined))) {
    return;
  }
  // This may be done several times at once, and nobody must find half a file.
  const draft = join(ROOT, 'node_modules', '.cache', `chart-page-${randomUUID()}.html`);
  await mkdir(dirname(draft), { recursive: true });
  await writeFile(draft, text);
  await rename(draft, OUTPUT);
}
