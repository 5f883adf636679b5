import { SIGN_IN, type Sandbox } from '../sandbox/server';
import type { Sms } from '../sandbox/world/sms';
import { SANDBOX_PASSWORD } from '../sandbox/world/world';

import { say } from './processes';

/** The phone of whoever tries the app. */
export const showSms = ({ phone, text }: Sms) => say(`SMS for ${phone}: ${text}`);

/** Tells how to get in. */
export function greetVisitors({ address, world }: Sandbox) {
  const [{ info }] = world.accounts;
  say(
    `Sign in with the phone ${info.phone} and the password "${SANDBOX_PASSWORD}": the code by SMS appears here.`,
  );
  say(`${address}${SIGN_IN} opens the app signed in.`);
}
