import { page, type ChartOptions } from './pageGlobals';

type Settings = Record<string, unknown>;

const isRecord = (value: unknown): value is Settings =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Runs a text of the app's own code where it sees the page's globals, and nothing else of this script. */
// oxlint-disable-next-line no-eval -- only JSON reaches a page, so functions can only come as texts
const evaluate = (text: string) => (0, eval)(text) as (...values: never[]) => unknown;

/** Puts functions in the place of their texts. Lists aren't searched, because they hold the data of charts. */
function readFunctions(settings: Settings) {
  for (const [name, value] of Object.entries(settings)) {
    if (name !== 'formatter' && name !== '_enhancer') {
      if (isRecord(value)) {
        readFunctions(value);
      }
    } else if (typeof value === 'string' && /^\(.*\)$/s.test(value)) {
      settings[name] = page.asSafe(evaluate(value), { formatter: value });
    } else {
      delete settings[name];
    }
  }
}

const SIGNS: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

const escapeHtml = (text: unknown) => String(text).replace(/[&<>"]/g, (sign) => SIGNS[sign] ?? '');

const writeName = (name: unknown) => (name ? `${escapeHtml(name)}: ` : '');

type Drawing = { w: { globals: { xLabelFormatter: (...values: unknown[]) => unknown } } };

/** Writes the heading of a tooltip as the library does: like the label below the point, for which it keeps a function. */
const writeHeading = (value: unknown, drawing: Drawing) =>
  escapeHtml(drawing.w.globals.xLabelFormatter(value, drawing));

/**
 * Lets tooltips and legends show names as they are written. The library takes them for HTML, so that a script in the
 * name of a company would run.
 */
function escapeNames(options: ChartOptions) {
  const tooltip = (options.tooltip ??= {});
  for (const row of [(tooltip.y ??= {})].flat()) {
    if (typeof row.title?.formatter !== 'function') {
      row.title = { formatter: writeName };
    }
  }
  // On an axis without numbers and dates, the heading of the tooltip is a name, too.
  if ((options.xaxis?.type ?? 'category') === 'category') {
    tooltip.x = { formatter: writeHeading as never, ...tooltip.x };
  }
  options.legend = { formatter: escapeHtml, ...options.legend };
}

/** Makes options from the app fit for the library. */
export function prepareOptions(options: ChartOptions): ChartOptions {
  readFunctions(options as Settings);
  escapeNames(options);
  return options;
}
