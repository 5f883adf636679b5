import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';

import { transfer } from './bank';
import { answerCrashReport, isCrashReportPath } from './crashReports';
import { joinDevServer, passToDevServer } from './devServer';
import { createInterferences, type Interference } from './interference';
import { createPlatform, readCsrfCookie, sendJson, type SeenRequest } from './platform';
import { readBody } from './requestBody';
import { tradeOnRequest } from './routes/marketExchange';
import { Refusal, notFound, ok, refusalFor } from './routing';
import { isChatPath } from './supportChat';
import { answerAnalytics } from './webAnalytics';
import { serveWebApp } from './webApp';
import { verifyPassport } from './world/identification';
import type { Sms } from './world/sms';
import { createWorld, type World } from './world/world';

export type { SeenRequest };

export type SandboxOptions = {
  /** If this port is in use, the next free one is taken. Without it, any free one is. */
  port?: number;
  /** Folder of the exported web app. */
  webRoot?: string;
  /** Port of a dev server on this machine, which serves the page instead of `webRoot`. */
  upstream?: number;
  /** Called with every SMS that the platform sends. */
  onSms?: (sms: Sms) => void;
};

export type Sandbox = {
  address: string;
  world: World;
  /** Every request to the platform, oldest first. */
  requests: SeenRequest[];
  /** Makes a route such as "GET /invest/api/account/{resource}" late or fail. Returns a function that undoes it. */
  interfere(route: string, how: Interference): () => void;
  stop(): Promise<void>;
};

const HOST = '127.0.0.1';

/** This path opens the app signed in to the first account. "?account=2042" behind it chooses another one. */
export const SIGN_IN = '/sandbox/sign-in';

export async function startSandbox(options: SandboxOptions = {}): Promise<Sandbox> {
  const { upstream, webRoot } = options;
  const world = createWorld(options.onSms);
  const interferences = createInterferences();
  const platform = createPlatform(world, interferences);
  const servePage = upstream ? passToDevServer(upstream) : webRoot && serveWebApp(webRoot);
  const csrfToken = randomUUID();

  async function handle(request: IncomingMessage, response: ServerResponse) {
    // A browser repeats a request by itself when a connection that it had used before breaks,
    // and a scenario that loses an answer would never see that. So no connection is used twice.
    response.setHeader('Connection', 'close');
    if (!isForThisMachine(request)) {
      throw new Refusal(403, { detail: 'This server is for its own machine only' });
    }
    if (!readCsrfCookie(request.headers.cookie)) {
      response.setHeader('Set-Cookie', `csrftoken=${csrfToken}; Path=/; SameSite=Lax`);
    }
    const url = readAddress(request);
    if (isCrashReportPath(url.pathname)) {
      return answerCrashReport(request, response, world.crashReports);
    }
    if (isChatPath(url.pathname)) {
      response.setHeader('Access-Control-Allow-Origin', '*');
      response.setHeader(
        'Access-Control-Allow-Headers',
        request.headers['access-control-request-headers'] ?? '*',
      );
      if (request.method === 'OPTIONS') {
        return response.writeHead(204).end();
      }
      return platform.answer(request, response, url);
    }
    if (/^\/(invest|api|suggestions|bank|tests|agent)\//.test(url.pathname)) {
      return platform.answer(request, response, url);
    }
    if (url.pathname.startsWith('/analytics/')) {
      return answerAnalytics(request, response, url.pathname, world.analytics);
    }
    if (`${request.method} ${url.pathname}` === `GET ${SIGN_IN}`) {
      // Every visit gets new tokens, because a refresh token works only once.
      const { access, refresh } = world.signIn(
        Number(url.searchParams.get('account')) || undefined,
      );
      url.searchParams.set('access_token', access);
      url.searchParams.set('refresh_token', refresh);
      response.writeHead(302, { Location: `/login${url.search}` }).end();
      return undefined;
    }
    if (url.pathname.startsWith('/sandbox/')) {
      return sendJson(response, 200, JSON.stringify(await useSwitch(request, url.pathname)));
    }
    if (!servePage) {
      throw notFound();
    }
    return servePage(request, response, url.pathname);
  }

  /** Lets a developer do over HTTP what tests do in code: see what the app has sent, and make routes fail. */
  async function useSwitch(request: IncomingMessage, path: string) {
    switch (`${request.method} ${path}`) {
      case 'GET /sandbox/requests':
        return platform.requests;
      case 'GET /sandbox/sms':
        return world.sms;
      case 'GET /sandbox/analytics':
        return world.analytics;
      case 'GET /sandbox/crash-reports':
        return world.crashReports;
      case 'POST /sandbox/interfere': {
        const { route, ...how } = ((await readBody(request)) ?? {}) as Record<string, unknown>;
        interferences.add(String(route), how);
        return ok(null);
      }
      case 'DELETE /sandbox/interfere':
        interferences.clear();
        return ok(null);
      case 'POST /sandbox/transfer':
        return transfer(world, ((await readBody(request)) ?? {}) as Record<string, unknown>);
      case 'POST /sandbox/trade':
        return tradeOnRequest(world, ((await readBody(request)) ?? {}) as Record<string, unknown>);
      case 'POST /sandbox/verify-passport':
        return verify(((await readBody(request)) ?? {}) as Record<string, unknown>);
      default:
        throw notFound();
    }
  }

  function verify({ account }: Record<string, unknown>) {
    if (!verifyPassport(world, account)) {
      throw new Refusal(400, { detail: 'This investor has uploaded no passport' });
    }
    return ok(null);
  }

  const server = createServer((request, response) => {
    handle(request, response).catch((error: unknown) => {
      if (response.headersSent) {
        response.destroy();
      } else {
        const { status, body } = refusalFor(error);
        sendJson(response, status, JSON.stringify(body));
      }
    });
  });

  // `closeAllConnections` doesn't close WebSockets, so `stop` has to know them.
  const webSockets = new Set<Duplex>();
  if (upstream) {
    server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      webSockets.add(socket.on('close', () => webSockets.delete(socket)));
      if (isForThisMachine(request)) {
        joinDevServer(upstream, request, socket, head);
      } else {
        socket.destroy();
      }
    });
  }

  const port = await listen(server, options.port ?? 0);
  return {
    address: `http://${HOST}:${port}`,
    world,
    requests: platform.requests,
    interfere: (route, how) => interferences.add(route, how),
    async stop() {
      await new Promise((resolve) => {
        server.close(resolve);
        server.closeAllConnections();
        webSockets.forEach((socket) => socket.destroy());
      });
    },
  };
}

/**
 * Checks that the request names this machine as its host. A foreign site could let its own name lead here, and then
 * read the answers.
 */
function isForThisMachine({ headers }: IncomingMessage): boolean {
  return /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i.test(headers.host ?? '');
}

function readAddress({ url }: IncomingMessage): URL {
  try {
    const address = new URL(`http://${HOST}${url}`);
    decodeURIComponent(address.pathname);
    return address;
  } catch {
    throw new Refusal(400, { detail: `Malformed address: ${url}` });
  }
}

async function listen(server: Server, port: number): Promise<number> {
  try {
    server.listen(port, HOST);
    await once(server, 'listening');
    return (server.address() as AddressInfo).port;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'EADDRINUSE') {
      return listen(server, port + 1);
    }
    throw error;
  }
}
