import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';

import { joinDevServer, passToDevServer } from './devServer';
import { createInterferences } from './interference';
import type { Interference } from './interference';
import { answerOrRefuse, createPlatform, readCsrfCookie, sendJson } from './platform';
import type { SeenRequest } from './platform';
import { readBody } from './requestBody';
import { notFound } from './routing';
import { serveWebApp } from './webApp';
import { createWorld } from './world';
import type { World } from './world';

export type { Interference, SeenRequest, World };

export type SandboxOptions = {
  /** The next free one is taken when it is in use; any free one unless given. */
  port?: number;
  /** Folder of the exported web app. */
  webRoot?: string;
  /** Port of a dev server on this machine, which serves the page instead of `webRoot`. */
  upstream?: number;
};

export type Sandbox = {
  address: string;
  world: World;
  /** What the platform was asked, oldest first. */
  requests: SeenRequest[];
  /** The route is "GET /invest/api/account/info"; it may hold parameters in braces. Gives what undoes it. */
  interfere(route: string, how: Interference): () => void;
  stop(): Promise<void>;
};

const HOST = '127.0.0.1';

/** Other names may be a foreign site's that was made to point here, so that it can read the answers. */
const LOOPBACK_NAME = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i;

export async function startSandbox(options: SandboxOptions = {}): Promise<Sandbox> {
  const { upstream, webRoot } = options;
  const world = createWorld();
  const interferences = createInterferences();
  const stopping = new AbortController();
  const platform = createPlatform(world, interferences, stopping.signal);
  const servePage = upstream ? passToDevServer(upstream) : webRoot && serveWebApp(webRoot);
  const csrfToken = randomUUID();

  async function handle(request: IncomingMessage, response: ServerResponse) {
    if (!LOOPBACK_NAME.test(request.headers.host ?? '')) {
      return sendJson(response, 403, { detail: 'This server is for its own machine only' });
    }
    if (!readCsrfCookie(request.headers.cookie)) {
      response.setHeader('Set-Cookie', `csrftoken=${csrfToken}; Path=/; SameSite=Lax`);
    }
    const url = new URL(`http://${HOST}${request.url}`);
    if (/^\/(invest|api)\//.test(url.pathname)) {
      return platform.answer(request, response, url);
    }
    if (url.pathname.startsWith('/sandbox/')) {
      const { status, body } = await answerOrRefuse(() => answerSwitches(request, url.pathname));
      return sendJson(response, status, body);
    }
    return servePage
      ? servePage(request, response, url.pathname)
      : sendJson(response, 404, { detail: 'This sandbox was started without the web app' });
  }

  /** The switches of tests, for somebody who plays with the running app. */
  async function answerSwitches(request: IncomingMessage, path: string) {
    switch (`${request.method} ${path}`) {
      case 'GET /sandbox/requests':
        return { status: 200, body: platform.requests };
      case 'POST /sandbox/interfere': {
        const { route, ...how } = (await readBody(request)) as Record<string, unknown>;
        interferences.add(String(route), how);
        return { status: 200, body: { status: 'OK' } };
      }
      case 'DELETE /sandbox/interfere':
        interferences.clear();
        return { status: 200, body: { status: 'OK' } };
      default:
        throw notFound();
    }
  }

  const server = createServer((request, response) => {
    handle(request, response).catch((error: unknown) => {
      if (response.headersSent || stopping.signal.aborted) {
        response.destroy();
      } else {
        sendJson(response, 502, { detail: String(error) });
      }
    });
  });

  // The server forgets the sockets that it has handed over to a WebSocket.
  const webSockets = new Set<Duplex>();
  if (upstream) {
    server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      webSockets.add(socket.on('close', () => webSockets.delete(socket)));
      joinDevServer(upstream, request, socket, head);
    });
  }

  const port = await listen(server, options.port ?? 0);
  return {
    address: `http://${HOST}:${port}`,
    world,
    requests: platform.requests,
    interfere: (route, how) => interferences.add(route, how),
    async stop() {
      const closed = once(server, 'close');
      stopping.abort();
      server.close();
      server.closeAllConnections();
      webSockets.forEach((socket) => socket.destroy());
      await closed;
    },
  };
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
