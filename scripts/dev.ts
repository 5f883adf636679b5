import { createServer, type AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

import { startSandbox } from '../sandbox/server';

import { expoEnvironment } from './build';
import { mainProgram, run, say } from './processes';
import { greetVisitors, showSms } from './visitors';

/** The builder's own address, where the app would lack its settings and the platform. */
const OWN_ADDRESS = /^Waiting on http.*\n+/gm;

function freePort(): Promise<number> {
  return new Promise((resolve, reject) => {
    const server = createServer();
    server.once('error', reject).listen(0, '127.0.0.1', () => {
      const { port } = server.address() as AddressInfo;
      server.close(() => resolve(port));
    });
  });
}

async function answers(port: number): Promise<void> {
  const answer = await fetch(`http://127.0.0.1:${port}/status`).catch(() => undefined);
  if (!answer?.ok) {
    await wait(200);
    await answers(port);
  }
}

mainProgram(async () => {
  say('Starting the builder, which takes a few seconds …');
  const upstream = await freePort();
  // It watches no files where it takes itself for a build server.
  const env = { ...expoEnvironment(), CI: undefined };
  const builder = run('expo', ['start', '--localhost', '--port', `${upstream}`], {
    env,
    onOutput: (text) => process.stdout.write(text.replaceAll(OWN_ADDRESS, '')),
  });
  await Promise.race([answers(upstream), builder]);
  const sandbox = await startSandbox({ upstream, port: 8080, onSms: showSms });
  say(`The app runs at ${sandbox.address} and follows your changes (Ctrl+C ends it).`);
  greetVisitors(sandbox);
  process.exitCode = 0;
  await builder;
});
