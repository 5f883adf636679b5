import { log, type LogLevel } from '#/log';

import { WEBVIEW_JS_COMMAND_CONSOLE, WEBVIEW_JS_COMMAND_ERROR } from './webBridgeScript';

/*
 * The app's end of the bridge to pages that it writes itself. Outside scripts run in them too, so whatever comes from
 * there may be anything.
 */

/** JSON that can stand inside a page's script: no text in it ends the script, or a line of it. */
export const toPageJson = (value: unknown) =>
  JSON.stringify(value ?? null).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/** The script that calls a method of an object on the page's `window`, and does nothing before that is there. */
export const pageCall = (object: string, method: string, ...values: unknown[]) =>
  `window.${object} && window.${object}.${method}(${values.map(toPageJson).join(', ')});`;

const LEVELS = new Map<unknown, LogLevel>([
  ['info', 'info'],
  ['warn', 'warning'],
  ['error', 'error'],
]);

export function handleClientConsoleCommand(data: unknown, tag: string) {
  const { level, values } = Object(data) as { level?: unknown; values?: unknown };
  const details: unknown[] = Array.isArray(values) ? values : [values];
  log[LEVELS.get(level) ?? 'debug'](`[${tag}]`, ...details);
}

export function handleClientErrorCommand(data: unknown, tag: string) {
  log.error(`[${tag}] the page failed`, data);
}

function readMessage(text: string): { id?: unknown; data?: unknown } {
  try {
    return Object(JSON.parse(text)) as object;
  } catch {
    return {};
  }
}

/** Hands a page's message to whoever waits for its id. The tag names the page in the log. */
export function receivePageMessage(
  text: string,
  tag: string,
  receivers: Readonly<Record<string, (data: unknown) => void>>,
) {
  const { id, data } = readMessage(text);
  if (typeof id !== 'string') {
    return;
  }
  if (id === WEBVIEW_JS_COMMAND_CONSOLE) {
    handleClientConsoleCommand(data, tag);
  } else if (id === WEBVIEW_JS_COMMAND_ERROR) {
    handleClientErrorCommand(data, tag);
  } else if (Object.hasOwn(receivers, id)) {
    receivers[id]?.(data);
  } else {
    log.warning(`[${tag}] Unknown message received: ${id}\n${JSON.stringify(data)}`);
  }
}
