import { log } from '#/log';
import { settings } from '#/settings';

/** Loads the package for the first signed request, because the first screen doesn't need it. */
const load = () => require('otpauth') as typeof import('otpauth');

/**
 * Headers that show the platform that a request comes from this client. They are empty when the one-time password can't
 * be made: the platform then decides about the request.
 */
export async function getIntegrityHeaders() {
  try {
    const { TOTP } = load();
    const timestamp = Date.now();
    const password = new TOTP({ secret: settings.integrityKey }).generate({ timestamp });
    return {
      'X-Client-Time': String(Math.floor(timestamp / 1000)),
      'X-Integrity-Type': settings.integrityClientType,
      'X-Integrity-Token': password,
    };
  } catch (error) {
    log.error('The request-integrity password could not be made', error);
    return { 'X-Client-Time': '', 'X-Integrity-Type': '', 'X-Integrity-Token': '' };
  }
}
