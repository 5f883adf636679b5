import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';

import type { Interferences } from './interference';
import { FormPart, readBody } from './requestBody';
import * as features from './routes';
import { Refusal, matchPath, notFound } from './routing';
import type { Call, Route } from './routing';
import type { World } from './world';

export type SeenRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Fields of a JSON body, or the parts of a form. */
  body: unknown;
  /** Absent until answered, and for ever when the connection was cut. */
  status?: number;
};

type Answer = { status: number; body: unknown };

const ROUTES: Route[] = Object.values(features).flat();

/** Answers the platform's API and keeps a record of what it was asked. */
export function createPlatform(world: World, interferences: Interferences, stopped: AbortSignal) {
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
    };
    requests.push(seen);
    const { delay, lose, status, body } = interferences.take(seen.method, seen.path);
    const replaced = lose === 'request' || status !== undefined || body !== undefined;

    const { status: code, body: content } = await answerOrRefuse(async () => {
      seen.body = await readBody(request);
      return replaced ? { status: status ?? 200, body: body ?? {} } : carryOut(seen, world);
    });
    if (delay) {
      await wait(delay, undefined, { signal: stopped });
    }
    if (lose) {
      request.socket.destroy();
      return;
    }
    seen.status = code;
    sendJson(response, code, content);
  }

  return { requests, answer };
}

export async function answerOrRefuse(work: () => Promise<Answer>): Promise<Answer> {
  try {
    return await work();
  } catch (error) {
    return error instanceof Refusal
      ? error
      : { status: 500, body: { status: 'error', error: String(error) } };
  }
}

async function carryOut(seen: SeenRequest, world: World): Promise<Answer> {
  const { route, params } = findRoute(seen);
  const cookie = readCsrfCookie(seen.headers.cookie);
  if (seen.method === 'POST' && cookie && seen.headers['x-csrftoken'] !== cookie) {
    throw new Refusal(403, { detail: 'Ошибка проверки CSRF' });
  }
  const token = /^Bearer (.+)$/.exec(seen.headers.authorization ?? '')?.[1];
  const account = token ? world.accountOf(token) : undefined;
  if (route.private && !account) {
    throw new Refusal(401, { detail: 'Токен недействителен' });
  }
  const parts = Array.isArray(seen.body) ? (seen.body as FormPart[]) : [];
  const body = parts.length > 0 ? {} : ((seen.body ?? {}) as Record<string, unknown>);
  const call: Call = { params, query: seen.query, body, parts, account, world };
  return { status: 200, body: await route.answer(call as never) };
}

/** A path written out goes before a template that fits it too. */
function findRoute({ method, path }: SeenRequest) {
  const fitting = ROUTES.flatMap((route) => {
    const params = route.method === method && matchPath(route.path, path);
    return params ? [{ route, params }] : [];
  });
  const found = fitting.find(({ route }) => route.path === path) ?? fitting[0];
  if (!found) {
    throw notFound();
  }
  return found;
}

export function readCsrfCookie(cookies = ''): string | undefined {
  return /(?:^|;\s*)csrftoken=([^;]+)/.exec(cookies)?.[1];
}

export function sendJson(response: ServerResponse, status: number, body: unknown) {
  const content = Buffer.from(JSON.stringify(body) ?? '');
  response.writeHead(status, {
    'Content-Type': 'application/json; charset=utf-8',
    'Content-Length': content.length,
    'Cache-Control': 'no-store',
  });
  response.end(content);
}
