import type { LastSuccessLogin } from '#/state/auth_v2';
import { formatPhoneNumber } from '#/utils/format';

const GREETING = 'Добро пожаловать';

/**
 * Finds the first name, which stands after the surname. The name of a sole trader begins with "ИП". A firm has none.
 */
function findFirstName(name: unknown): string | undefined {
  if (typeof name !== 'string' || name.startsWith('ООО')) {
    return undefined;
  }
  return name.split(' ')[name.startsWith('ИП') ? 2 : 1];
}

/** Whether the typed phone isn't the remembered one: then the remembered name is somebody else's. */
const isSomebodyElse = (remembered?: string, phone?: string) =>
  Boolean(remembered && phone) &&
  formatPhoneNumber(`${remembered}`) !== formatPhoneNumber(`${phone}`);

export function greet(login: LastSuccessLogin | undefined, phone?: string): string {
  const firstName = isSomebodyElse(login?.phone, phone) ? undefined : findFirstName(login?.name);
  return firstName ? `${GREETING}, ${firstName}` : GREETING;
}
