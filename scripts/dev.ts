import { watch } from 'node:fs';
import { createServer, type AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

import { startSandbox } from '../sandbox/server';

import { expoEnvironment } from './build';
import { CHART_PAGE_SOURCES, writeChartPage } from './chartPage';
import { mainProgram, run, say } from './processes';
import { greetVisitors, showSms } from './visitors';

/** The line in which Expo's dev server prints its own address. It is hidden: the app wouldn't work there. */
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
  say('Starting the builder …');
  const upstream = await freePort();
  // With the variable `CI`, the dev server wouldn't watch the files for changes.
  const env = { ...expoEnvironment(), CI: undefined };
  const builder = run('expo', ['start', '--localhost', '--port', `${upstream}`], {
    env,
    onOutput: (text) => process.stdout.write(text.replaceAll(OWN_ADDRESS, '')),
  });
  await Promise.race([answers(upstream), builder]);
  // The builder knows only the packed page, so this packs it again. The browser shows it after a reload.
  watch(CHART_PAGE_SOURCES, () => void writeChartPage().catch((error) => say(String(error))));
  const sandbox = await startSandbox({ upstream, port: 8080, onSms: showSms });
  say(`The app runs at ${sandbox.address} and follows your changes (Ctrl+C ends it).`);
  greetVisitors(sandbox);
  process.exitCode = 0;
  await builder;
});
