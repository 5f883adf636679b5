import { startChart } from './chart';
import * as library from './library';
import { page } from './pageGlobals';
import { skipNeedlessMeasures } from './quickRectangles';

/*
 * The script of the chart page. It runs in a web view and not in the app: a build step packs this folder together with
 * the library of charts into `parts.html`, which the app reads as a file.
 */

Object.assign(globalThis, library);
skipNeedlessMeasures();

// The page reads its font from its own text, but browsers do so only when a letter is drawn. The library measures
// letters before, so the font must be there. It is read while the data are on their way.
const fonts = [400, 600].map((weight) => document.fonts.load(`${weight} 12px "SF Pro Display"`));
startChart(Promise.allSettled(fonts));
page.postToApp('ready');
