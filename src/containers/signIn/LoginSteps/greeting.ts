import type { LastSuccessLogin } from '#/state/auth_v2';
import { formatPhoneNumber } from '#/utils/format';

const GREETING = 'Добро пожаловать';

/** It stands after the surname, which follows "ИП" in the name of a sole trader. A firm has none. */
function findFirstName(name: unknown): string | undefined {
  if (typeof name !== 'string' || name.startsWith('ООО')) {
    return undefined;
  }
  return name.split(' ')[name.startsWith('ИП') ? 2 : 1];
}

/** Whoever signs in with another phone than last time isn't the one who is remembered. */
const isSomebodyElse = (remembered?: string, phone?: string) =>
  Boolean(remembered && phone) &&
  formatPhoneNumber(`${remembered}`) !== formatPhoneNumber(`${phone}`);

export function greet(login: LastSuccessLogin | undefined, phone?: string): string {
  const firstName = isSomebodyElse(login?.phone, phone) ? undefined : findFirstName(login?.name);
  return firstName ? `${GREETING}, ${firstName}` : GREETING;
}
