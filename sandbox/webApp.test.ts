/*
 * Runs the sandbox's HTTP server against a throwaway web build in a temporary folder and checks
 * what comes back over real connections. The build, with one file placed outside its root, is made
 * once, and the tests that serve it share one sandbox. The last test starts a second sandbox that
 * forwards to a small dev server, and closes both itself.
 */
import { once } from 'node:events';
import { mkdir, mkdtemp, rm, symlink, writeFile } from 'node:fs/promises';
import { createServer, request as send, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';

import { startSandbox, type Sandbox } from './server';
import { SANDBOX_SETTINGS } from './settings';

/**
 * The attribute on the head tag makes sure that the settings are also inserted when the tag isn't
 * a bare one.
 */
const PAGE = '<!DOCTYPE html><html><head lang="ru"><title>App</title></head></html>';
const SCRIPT = 'console.log("Привет");';
/**
 * The 32 hex digits after the hyphen match `HASHED_NAME`, which is what earns the file its
 * `immutable` header.
 */
const SCRIPT_PATH = '/_expo/index-0123456789abcdef0123456789abcdef.js';

let folder: string;
let sandbox: Sandbox;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'sandbox-'));
  await mkdir(join(folder, 'web/_expo'), { recursive: true });
  await writeFile(join(folder, 'web/index.html'), PAGE);
  await writeFile(join(folder, 'web', SCRIPT_PATH), SCRIPT);
  await writeFile(join(folder, 'secret.txt'), 'secret');
  // The link itself lies inside the web root, so only resolving it with `realpath` reveals that
  // its target is outside.
  await symlink(join(folder, 'secret.txt'), join(folder, 'web/link.txt'));
  sandbox = await startSandbox({ webRoot: join(folder, 'web') });
});

afterAll(async () => {
  await sandbox.stop();
  await rm(folder, { recursive: true });
});

/** Sends the path and the headers as they are; `fetch` would tidy the path and set a Host header of its own. */
async function askRaw(path: string, headers = {}) {
  const { port } = new URL(sandbox.address);
  const request = send({ host: '127.0.0.1', port, path, headers }).end();
  const [response] = (await once(request, 'response')) as [IncomingMessage];
  return { status: response.statusCode, body: await text(response) };
}

function readSettings(page: string): unknown {
  const [, json = ''] =
    /<head[^>]*><script type="application\/json" id="settings">([^<]*)<\/script>/.exec(page) ?? [];
  return JSON.parse(json);
}

it.each(['/', '/index.html', '/extra/frost-lottery?tab=1'])(
  'serves the page with its settings at %s',
  async (path) => {
    const response = await fetch(sandbox.address + path);
    // `withSettings` keeps these two out of the page, so the comparison fails if either turns up
    // there.
    const { APP_ID: _id, PLATFORM_ADDRESS: _address, ...settings } = SANDBOX_SETTINGS;
    expect(readSettings(await response.text())).toEqual(settings);
    expect(response.headers.get('Cache-Control')).toBe('no-store');
  },
);

it('serves a file with a hash in its name compressed and for good, or answers 404 if it is missing', async () => {
  const response = await fetch(sandbox.address + SCRIPT_PATH);
  // `fetch` unpacks gzip by itself, so the text equals the source although the headers still name
  // the encoding.
  expect(await response.text()).toBe(SCRIPT);
  expect(Object.fromEntries(response.headers)).toMatchObject({
    'content-type': 'text/javascript; charset=utf-8',
    'content-encoding': 'gzip',
    'cache-control': expect.stringContaining('immutable'),
  });
  // A missing path with an extension gets 404; without one, it would get the page.
  expect((await fetch(`${sandbox.address}/_expo/old.js`)).status).toBe(404);
});

it.each([
  '/../secret.txt',
  '/%2e%2e/secret.txt',
  '/..%2fsecret.txt',
  '/_expo/..%2f..%2fsecret.txt',
  '/link.txt',
])('serves no file from outside its folder, such as %s', async (path) => {
  expect(await askRaw(path)).toEqual({ status: 404, body: '' });
});

it('answers only requests that name this machine as their host', async () => {
  const { port } = new URL(sandbox.address);
  expect((await askRaw('/', { Host: `localhost:${port}` })).status).toBe(200);
  // The next host starts with this machine's address yet is another name, so comparing only the
  // beginning would let it in.
  expect((await askRaw('/', { Host: `platform.example:${port}` })).status).toBe(403);
  expect((await askRaw('/', { Host: `127.0.0.1.platform.example` })).status).toBe(403);
});

it('gives the page of a dev server its settings, and joins its WebSocket', async () => {
  const devServer = createServer((request, response) => {
    response.setHeader('Content-Type', request.url === '/' ? 'text/html' : 'text/javascript');
    response.end(request.url === '/' ? PAGE : SCRIPT);
  });
  devServer.on('upgrade', (_, socket) => {
    socket.write(
      'HTTP/1.1 101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: echo\r\n\r\n',
    );
    socket.pipe(socket);
  });
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await once(devServer.listen(0, '127.0.0.1'), 'listening');
  const proxy = await startSandbox({ upstream: (devServer.address() as AddressInfo).port });

  expect(readSettings(await (await fetch(proxy.address)).text())).toHaveProperty('INTEGRITY_KEY');
  expect(await (await fetch(`${proxy.address}/index.bundle`)).text()).toBe(SCRIPT);

  const headers = { Connection: 'Upgrade', Upgrade: 'echo' };
  const [, socket] = await once(send(`${proxy.address}/hot`, { headers }).end(), 'upgrade');
  socket.write('change');
  expect(String((await once(socket, 'data'))[0])).toBe('change');

  // Listening starts before `stop`, since the socket may close while that is still awaited.
  const closed = once(socket, 'close');
  await proxy.stop();
  await closed;
  devServer.close();
  await once(devServer, 'close');
});
