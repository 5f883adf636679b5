import { readFile, realpath, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, sep } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

import { SANDBOX_SETTINGS } from './settings';

/** Serves the page and its files, which is everything but the platform's API. */
export type PageServer = (
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
) => Promise<void>;

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.otf': 'font/otf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml; charset=utf-8',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Matches names with a hash of the content. The build gives them to files that browsers may keep for good. */
const HASHED_NAME = /[.-][0-9a-f]{32}\.\w+$/;

/** Serves an exported web build. */
export function serveWebApp(webRoot: string): PageServer {
  const packedFiles = new Map<string, Promise<Buffer>>();

  /** Each version of a file is compressed once, when it is first requested. */
  async function readPacked(file: string): Promise<Buffer> {
    const key = `${file} ${(await stat(file)).mtimeMs}`;
    const packed = packedFiles.get(key) ?? readFile(file).then(promisify(gzip));
    packedFiles.set(key, packed);
    return packed;
  }

  return async (request, response, path) => {
    const file = await findFile(webRoot, path);
    if (!/^(GET|HEAD)$/.test(`${request.method}`) || (!file && extname(path))) {
      response.writeHead(404).end();
      return;
    }
    if (!file || extname(file) === '.html') {
      // An address without a file belongs to a screen of the app, which the page opens by itself.
      const page = withSettings(await readFile(file ?? join(webRoot, 'index.html'), 'utf8'));
      response.writeHead(200, { 'Content-Type': TYPES['.html'], 'Cache-Control': 'no-store' });
      response.end(page);
      return;
    }
    const type = TYPES[extname(file)] ?? 'application/octet-stream';
    const packs =
      type.includes('charset') && /\bgzip\b/.test(`${request.headers['accept-encoding']}`);
    const content = await (packs ? readPacked(file) : readFile(file));
    response.writeHead(200, {
      'Content-Type': type,
      'Content-Length': content.length,
      'Cache-Control': HASHED_NAME.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
      Vary: 'Accept-Encoding',
      ...(packs && { 'Content-Encoding': 'gzip' }),
    });
    response.end(content);
  };
}

/** Finds the file of a path, unless the path or a symbolic link in it leads out of the folder. */
async function findFile(webRoot: string, path: string): Promise<string | undefined> {
  try {
    const root = await realpath(webRoot);
    const file = await realpath(join(root, decodeURIComponent(path)));
    return file.startsWith(root + sep) && (await stat(file)).isFile() ? file : undefined;
  } catch {
    return undefined;
  }
}

/** Writes the settings into the page, where the app reads them when it runs in a browser. */
export function withSettings(page: string): string {
  const { APP_ID: _id, PLATFORM_ADDRESS: _address, ...settings } = SANDBOX_SETTINGS;
  const json = JSON.stringify(settings).replaceAll('<', '\\u003c');
  return page.replace(
    /<head(\s[^>]*)?>/i,
    (head) => `${head}<script type="application/json" id="settings">${json}</script>`,
  );
}
