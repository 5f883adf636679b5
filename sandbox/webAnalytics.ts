import type { IncomingMessage, ServerResponse } from 'node:http';

import { readBody } from './requestBody';
import { notFound } from './routing';

/** What a page has told its counter, such as `{ command: 'reachGoal', values: ['guest-investor--phone-input'] }`. */
export type AnalyticsCommand = {
  command: 'hit' | 'reachGoal' | 'userParams' | 'params';
  values: unknown[];
};

/** Replaces the tag script of the web analytics: it posts every command of the page to the sandbox, in order. */
const TAG_SCRIPT = `(() => {
  const address = new URL('told', document.currentScript.src);
  const online = () => navigator.onLine || new Promise((resolve) => {
    addEventListener('online', resolve, { once: true });
  });
  let sending = Promise.resolve();
  const send = (command, ...values) => {
    const body = JSON.stringify({ command, values });
    sending = sending
      .then(online)
      .then(() => fetch(address, { method: 'POST', mode: 'no-cors', credentials: 'omit', body }))
      .catch(() => {});
  };

  const counters = new Set();
  const waiting = window.ym.a || [];
  window.ym = (counter, name, ...values) => {
    if (name !== 'init') {
      send(name, ...values);
    } else if (!counters.has(counter)) {
      counters.add(counter);
      // Opening the page counts as a visit to its first screen.
      if (!values[0].defer) send('hit', document.baseURI);
    }
  };
  waiting.forEach((command) => window.ym(...command));
})();`;

const PIXEL = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

/** Answers a request in place of the web analytics service, and adds what the page reported to `commands`. */
export async function answerAnalytics(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  commands: AnalyticsCommand[],
) {
  switch (`${request.method} ${path}`) {
    case 'GET /analytics/tag.js':
      response.writeHead(200, { 'Content-Type': 'text/javascript; charset=utf-8' }).end(TAG_SCRIPT);
      return;
    case 'GET /analytics/pixel.gif':
      response.writeHead(200, { 'Content-Type': 'image/gif' }).end(PIXEL);
      return;
    case 'POST /analytics/told':
      commands.push((await readBody(request)) as AnalyticsCommand);
      response.writeHead(204).end();
      return;
    default:
      throw notFound();
  }
}
