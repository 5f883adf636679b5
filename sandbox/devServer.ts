import { once } from 'node:events';
import { request as send, type IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import { pipeline, type Duplex } from 'node:stream';
import { text } from 'node:stream/consumers';
import { pipeline as finishPipeline } from 'node:stream/promises';

import { withSettings, type PageServer } from './webApp';

const HOST = '127.0.0.1';

/** Passes requests for the page and its files on to a dev server, which reloads the page when a source changes. */
export function passToDevServer(port: number): PageServer {
  return async (request, response) => {
    const { method, url: path } = request;
    // The page must come uncompressed, because `withSettings` adds text to it.
    const headers = { ...request.headers, 'accept-encoding': 'identity' };
    const passedOn = request.pipe(send({ host: HOST, port, method, path, headers }));
    // Without a listener, a connection that breaks during the answer would crash the sandbox.
    // Reading the answer below fails then anyway.
    passedOn.on('error', () => {});
    const [answer] = (await once(passedOn, 'response')) as [IncomingMessage];
    const status = answer.statusCode ?? 502;
    const { connection: _connection, 'content-length': _length, ...kept } = answer.headers;
    response.writeHead(status, kept);
    if (answer.headers['content-type']?.startsWith('text/html')) {
      response.end(withSettings(await text(answer)));
    } else {
      await finishPipeline(answer, response);
    }
  };
}

/** Joins a WebSocket of the page to the dev server, which announces changes over it. */
export function joinDevServer(port: number, request: IncomingMessage, page: Duplex, head: Buffer) {
  const devServer = connect(port, HOST);
  const lines = [`${request.method} ${request.url} HTTP/1.1`];
  for (let index = 0; index < request.rawHeaders.length; index += 2) {
    lines.push(`${request.rawHeaders[index]}: ${request.rawHeaders[index + 1]}`);
  }
  devServer.write(`${lines.join('\r\n')}\r\n\r\n`);
  devServer.write(head);
  // When one side ends or breaks, `pipeline` closes the other one, too.
  pipeline(page, devServer, page, () => {});
}
