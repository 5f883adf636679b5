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
    response.writeHead(200, { 'Content-Length': 100 });
    response.write('{"access":"hunter2');
    setTimeout(() => response.destroy(), 20);
  },
  '/cut': (response) => response.end('{"access":"hunter2'),
  '/empty': (response) => response.writeHead(204).end(),
  '/null': (response) => response.end('null'),
  '/gateway': (response) => response.writeHead(502).end('<h1>Bad gateway</h1>'),
};

let server: Server;

beforeAll(async () => {
  server = createServer(({ url = '' }, response) => ANSWERS[url]?.(response)).listen(
    0,
    '127.0.0.1',
  );
  await once(server, 'listening');
  settings.platformAddress = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.close();
  server.closeAllConnections();
});

it.each(['/silent', '/trickle', '/empty', '/null'])('has no value for %s', async (path) => {
  await expect(apiPublicGetRequest(`~${path}`, { timeout: 100 })).resolves.toBeUndefined();
});

const gateway = { status: 502, data: '<h1>Bad gateway</h1>' };

it.each([
  ['~/broken', 'NetworkError', 'Network Error', undefined],
  ['~/cut', 'RequestError', 'The answer is no JSON', { status: 200, data: undefined }],
  ['~/gateway', 'RequestError', 'Request failed with status code 502', gateway],
  ['~/silent', 'RequestError', 'Request aborted', undefined],
])('fails for %s', async (path, name, message, response) => {
  const signal = AbortSignal.timeout(200);
  const request = apiPublicGetRequest(path, { signal });
  await expect(request).rejects.toMatchObject({ name, message, response });
});

it('tells by the name that no server was reached', async () => {
  const request = sendRequest({ method: 'GET', address: 'http://nowhere.invalid/' });
  await expect(request).rejects.toMatchObject({ name: 'NetworkError', message: 'Network Error' });
});
