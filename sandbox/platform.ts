import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

import type { Interferences } from './interference';
import { malform } from './malformed';
import { type FormPart, readBody } from './requestBody';
import * as features from './routes';
import {
  Content,
  Refusal,
  matchPath,
  notFound,
  refusalFor,
  type Call,
  type Route,
} from './routing';
import { creditArrived } from './world/topUps';
import type { World } from './world/world';

export type SeenRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Fields of a JSON body, or the parts of a form. */
  body: unknown;
  /** Missing until the request is answered, and for good if its connection was cut. */
  status?: number;
  /** True once the request is answered or its connection was cut. */
  isOver: boolean;
};

type Answer = { status: number; body: unknown };

/** Sorted so that a fixed path comes before a template that matches it, too. */
const ROUTES: Route[] = Object.values(features)
  .flat()
  .sort((a, b) => Number(a.path.includes('{')) - Number(b.path.includes('{')));

/** Answers the platform's API and keeps a record of what it was asked. */
export function createPlatform(world: World, interferences: Interferences) {
  const requests: SeenRequest[] = [];

  async function answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    const seen: SeenRequest = {
      method: request.method ?? '',
      path: url.pathname,
      query: Object.fromEntries(url.searchParams),
      headers: Object.fromEntries(
        Object.entries(request.headers).map(([name, value]) => [name, String(value)]),
      ),
      body: undefined,
      isOver: false,
    };
    requests.push(seen);
    const { delay, hold, lose, status, body, echo, malformed } = interferences.take(
      seen.method,
      seen.path,
    );
    const replaced = lose ? lose === 'request' : status !== undefined || body !== undefined;

    let answered: Answer = { status: status ?? 200, body: body ?? {} };
    try {
      seen.body = await readBody(request);
      if (echo) {
        answered.body = repeat(seen);
      }
      if (!replaced) {
        const own = () => carryOut(seen, world);
        answered = { status: 200, body: await (malformed ? malform(malformed, own) : own()) };
      }
    } catch (error) {
      answered = refusalFor(error);
    }
    // The body is written out before the delay: later changes must not show in the answer.
    const { body: shown } = answered;
    const content =
      shown instanceof Content
        ? shown
        : new Content(JSON_TYPE, typeof shown === 'string' ? shown : JSON.stringify(shown));
    if (delay) {
      // `ref: false` lets the process end during the delay.
      await wait(delay, undefined, { ref: false });
    }
    await hold;
    seen.isOver = true;
    if (lose) {
      request.socket.destroy();
      return;
    }
    seen.status = answered.status;
    send(response, answered.status, content);
  }

  return { requests, answer };
}

const valuesIn = (value: unknown): unknown[] =>
  typeof value === 'object' && value !== null ? Object.values(value).flatMap(valuesIn) : [value];

/** Makes an answer that gives away what was sent, both as fields and in the text of its error. */
function repeat({ body, headers }: SeenRequest) {
  const sent = { ...(body as object), given: headers.authorization?.replace('Bearer ', '') };
  return { ...sent, status: 'error', error: `Не принято: ${valuesIn(sent).join(', ')}` };
}

function carryOut(seen: SeenRequest, world: World): unknown {
  const { route, params } = findRoute(seen);
  const cookie = readCsrfCookie(seen.headers.cookie);
  // The pages of the bank and of the support send plain forms, which can't carry the header.
  const needsHeader = seen.method === 'POST' && cookie && !/^\/(bank|agent)\//.test(seen.path);
  if (needsHeader && seen.headers['x-csrftoken'] !== cookie) {
    throw new Refusal(403, { detail: 'Ошибка проверки CSRF' });
  }
  const token = /^Bearer (.+)$/.exec(seen.headers.authorization ?? '')?.[1];
  const account = token ? world.accountOf(token) : undefined;
  if (route.private && !account) {
    throw new Refusal(401, { detail: 'Токен недействителен' });
  }
  if (account) {
    // The investor may have been identified since the last request.
    creditArrived(account);
  }
  const parts = Array.isArray(seen.body) ? (seen.body as FormPart[]) : [];
  const body = parts.length > 0 ? {} : ((seen.body ?? {}) as Record<string, unknown>);
  const origin = `http://${seen.headers.host}`;
  const { query, headers } = seen;
  const call: Call = { params, query, headers, body, parts, account, world, origin };
  return route.answer(call as never);
}

function findRoute({ method, path }: SeenRequest) {
  for (const route of ROUTES) {
    const params = route.method === method && matchPath(route.path, path);
    if (params) {
      return { route, params };
    }
  }
  throw notFound();
}

export function readCsrfCookie(cookies = ''): string | undefined {
  return /(?:^|;\s*)csrftoken=([^;]+)/.exec(cookies)?.[1];
}

const JSON_TYPE = 'application/json; charset=utf-8';

export const sendJson = (response: ServerResponse, status: number, json: string) =>
  send(response, status, new Content(JSON_TYPE, json));

function send(response: ServerResponse, status: number, { type, content }: Content) {
  response.writeHead(status, { 'Content-Type': type, 'Cache-Control': 'no-store' });
  response.end(content);
}
