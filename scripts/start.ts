import { SIGN_IN, startSandbox } from '../sandbox/server';
import type { Sms } from '../sandbox/sms';

import { build, isBuilt } from './build';
import { mainProgram, say } from './processes';

const onSms = ({ phone, text }: Sms) => say(`SMS for ${phone}: ${text}`);

mainProgram(async () => {
  if (!isBuilt('web')) {
    say('Building the app, which takes some ten seconds …');
  }
  const webRoot = await build('web');
  const { address } = await startSandbox({ webRoot, port: 8080, onSms });
  say(`The app runs at ${address} (Ctrl+C ends it).`);
  say(`${address}${SIGN_IN} opens it signed in.`);
  process.exitCode = 0;
});
