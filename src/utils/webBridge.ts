import { log, type LogLevel } from '#/log';

import { WEBVIEW_JS_COMMAND_CONSOLE, WEBVIEW_JS_COMMAND_ERROR } from './webBridgeScript';

/*
 * The app's end of the bridge to web pages that the app writes itself. Outside scripts run in these pages too, so a
 * message from there may hold anything.
 */

/** JSON that is safe inside a page's script: no text in it can end the script's element or one of its lines. */
export const toPageJson = (value: unknown) =>
  JSON.stringify(value ?? null).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/** From this length on, pages read a value sooner from a text than as a part of their script. */
const LONG = 10_000;

function writeArgument(value: unknown) {
  const json = toPageJson(value);
  return json.length < LONG ? json : `JSON.parse('${json.replace(/[\\']/g, String.raw`\$&`)}')`;
}

/**
 * A script that calls a method of an object on the page's `window`. It does nothing if the page doesn't have the object
 * yet.
 */
export const pageCall = (object: string, method: string, ...values: unknown[]) =>
  `window.${object} && window.${object}.${method}(${values.map(writeArgument).join(', ')});`;

const LEVELS = new Map<unknown, LogLevel>([
  ['info', 'info'],
  ['warn', 'warning'],
  ['error', 'error'],
]);

/** What a page of this kind reports may repeat what the investor writes in it, so its words stay out of the log. */
type Privacy = { isPrivate?: boolean };

export function handleClientConsoleCommand(
  data: unknown,
  tag: string,
  { isPrivate = false }: Privacy = {},
) {
  const { level, values } = Object(data) as { level?: unknown; values?: unknown };
  const details: unknown[] = Array.isArray(values) ? values : [values];
  log[(!isPrivate && LEVELS.get(level)) || 'debug'](`[${tag}]`, ...details);
}

export function handleClientErrorCommand(
  data: unknown,
  tag: string,
  { isPrivate = false }: Privacy = {},
) {
  if (isPrivate) {
    const { message } = Object(data) as { message?: unknown };
    log.error(`[${tag}] the page failed`, /^\w*Error\b/.exec(String(message))?.[0]);
    log.debug(`[${tag}]`, data);
  } else {
    log.error(`[${tag}] the page failed`, data);
  }
}

function readMessage(text: string): { id?: unknown; data?: unknown } {
  try {
    return Object(JSON.parse(text)) as object;
  } catch {
    return {};
  }
}

type Receivers = Readonly<Record<string, (data: unknown) => void>>;

const receiveFrom = (privacy: Privacy) => (text: string, tag: string, receivers: Receivers) => {
  const { id, data } = readMessage(text);
  if (typeof id !== 'string') {
    return;
  }
  if (id === WEBVIEW_JS_COMMAND_CONSOLE) {
    handleClientConsoleCommand(data, tag, privacy);
  } else if (id === WEBVIEW_JS_COMMAND_ERROR) {
    handleClientErrorCommand(data, tag, privacy);
  } else if (Object.hasOwn(receivers, id)) {
    receivers[id]?.(data);
  } else {
    const line = `[${tag}] Unknown message received: ${id}\n${JSON.stringify(data)}`;
    log[privacy.isPrivate ? 'debug' : 'warning'](line);
  }
};

/** Passes a page's message to the receiver for its id. The tag names the page in the log. */
export const receivePageMessage = receiveFrom({});

/** The same for a page in which the investor writes. Only builds for developers log what it reports. */
export const receivePrivatePageMessage = receiveFrom({ isPrivate: true });
