import { SIGN_IN, type Sandbox } from '../sandbox/server';
import type { Sms } from '../sandbox/world/sms';
import { SANDBOX_PASSWORD } from '../sandbox/world/world';

import { say } from './processes';

/** Prints an SMS in the terminal, in place of the phone that would get it. */
export const showSms = ({ phone, text }: Sms) => say(`SMS for ${phone}: ${text}`);

/** Prints how to sign in. */
export function greetVisitors({ address, world }: Sandbox) {
  const [{ info }] = world.accounts;
  say(
    `Sign in with the phone ${info.phone} and the password "${SANDBOX_PASSWORD}": the code by SMS appears here.`,
  );
  say(`${address}${SIGN_IN} signs you in, after one question.`);
}
