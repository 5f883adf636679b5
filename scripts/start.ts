import { startSandbox } from '../sandbox/server';

import { build, isBuilt } from './build';
import { mainProgram, say } from './processes';
import { greetVisitors, showSms } from './visitors';

mainProgram(async () => {
  if (!isBuilt('web')) {
    say('Building the app …');
  }
  const webRoot = await build('web');
  const sandbox = await startSandbox({ webRoot, port: 8080, onSms: showSms });
  say(`The app runs at ${sandbox.address} (Ctrl+C ends it).`);
  greetVisitors(sandbox);
  process.exitCode = 0;
});
