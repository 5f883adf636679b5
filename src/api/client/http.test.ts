/*
 * Real requests go to a small local server whose paths each misbehave in one way. The cases pin
 * down which outcomes resolve to `undefined` and which reject, and with what name, message and
 * response. The server has to listen before the platform's address is set, because its port is
 * known only then. One last case calls `sendRequest` directly, for an address outside that server.
 */
import { once } from 'node:events';
import { createServer, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

import { settings } from '#/settings';

import { sendRequest } from './http';
import { apiPublicGetRequest } from './request';

/** Answers that no well-behaved server gives. */
const ANSWERS: Record<string, (response: ServerResponse) => unknown> = {
  '/silent': () => undefined,
  '/trickle': (response) => response.write('{"status":'),
  '/broken': (response) => {
    // The header promises 100 bytes, but only 18 are written before the socket is destroyed.
    // Reading the body therefore fails inside `send`, which makes it a `NetworkError` without a
    // response, although a status had been sent.
    response.writeHead(200, { 'Content-Length': 100 });
    response.write('{"access":"hunter2');
    setTimeout(() => response.destroy(), 20);
  },
  '/cut': (response) => response.end('{"access":"hunter2'),
  '/empty': (response) => response.writeHead(204).end(),
  '/null': (response) => response.end('null'),
  '/list': (response) => response.end('[]'),
  '/gateway': (response) => response.writeHead(502).end('<h1>Bad gateway</h1>'),
};

let server: Server;

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so that parallel test runs don't collide.
  server = createServer(({ url = '' }, response) => ANSWERS[url]?.(response)).listen(
    0,
    '127.0.0.1',
  );
  await once(server, 'listening');
  settings.platformAddress = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.close();
  // `/silent` and `/trickle` leave their responses open, and `close` alone would wait for those
  // connections.
  server.closeAllConnections();
});

it.each([
  ['the server never answers', '/silent'],
  ['the answer never ends', '/trickle'],
  ['the answer is empty', '/empty'],
  ['the answer is null', '/null'],
])('returns nothing if %s', async (_name, path) => {
  // Running out of time counts as no answer here, unlike an abort by the caller's signal, which
  // rejects in the cases below.
  await expect(apiPublicGetRequest(`~${path}`, { timeout: 100 })).resolves.toBeUndefined();
});

it.each([
  ['the connection breaks', '/broken', { name: 'NetworkError', message: 'Network Error' }],
  [
    'the answer is cut off',
    '/cut',
    {
      name: 'RequestError',
      message: 'The answer is no JSON',
      response: { status: 200, data: undefined },
    },
  ],
  [
    'the answer is no record',
    '/list',
    {
      name: 'RequestError',
      message: expect.stringContaining('unexpected shape') as string,
      response: { status: 200 },
    },
  ],
  [
    'the server is down',
    '/gateway',
    {
      name: 'RequestError',
      message: 'Request failed with status code 502',
      response: { status: 502, data: '<h1>Bad gateway</h1>' },
    },
  ],
  ['the caller gives up', '/silent', { name: 'RequestError', message: 'Request aborted' }],
])('fails if %s', async (_name, path, failure) => {
  // Only a server that never answers has to be given up on. On a busy machine, the others may take longer than that.
  const signal = path === '/silent' ? AbortSignal.timeout(200) : undefined;
  const request = apiPublicGetRequest(`~${path}`, { signal });
  // `response: undefined` is the default that a case overrides with its own, so the broken
  // connection and the abort must have none.
  await expect(request).rejects.toMatchObject({ response: undefined, ...failure });
});

it('fails with a `NetworkError` if no server was reached', async () => {
  // The top-level domain `.invalid` is reserved and never resolves, so the request fails before
  // there is a connection.
  const request = sendRequest({ method: 'GET', address: 'http://nowhere.invalid/' });
  await expect(request).rejects.toMatchObject({ name: 'NetworkError', message: 'Network Error' });
});
