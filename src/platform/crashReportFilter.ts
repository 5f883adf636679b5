import type { Breadcrumb, ErrorEvent, Event } from '@sentry/react-native';

import { maskSecrets } from '#/utils/maskSecrets';

import { isProduction } from './buildKind';

/** What packages say about themselves, and nobody can act on. */
export const IGNORED_ERRORS = [
  /^Warning:/i,
  /^Deprecation Notice:/i,
  /\[RollbarFallback\]/i,
  /Firebase Analytics is not available in the .*client/i,
  /Remote debugger is in a background tab which may cause apps to perform slowly/i,
  /Running .* with/i,
  /Native is disabled/i,
  /EventEmitter\.removeListener\('change', \.\.\.\): Method has been deprecated`/i,
  /EventEmitter\.removeListener\('keyboardWillHide', \.\.\.\): Method has been deprecated`/i,
];

/** Requests fail in many places for one reason; the first one that fits says which. */
const NETWORK_GROUPS: readonly (readonly [RegExp, string])[] = [
  [/Network error|Request aborted|timeout of \d+ms exceeded/i, 'network-error'],
  [/Request failed with status code (404)/, 'not-found-error'],
  [/Request failed with status code (500)/, 'server-error'],
  [/Request failed with status code (502|503|504)/, 'server-unavailable'],
];

/** The class of the error lies above this file: its name tells it as well. */
function networkGroupOf(error: unknown): string | undefined {
  if (!(error instanceof Error) || error.name !== 'NetworkRequestError') {
    return undefined;
  }
  const { message } = (error.cause ?? error) as { message?: unknown };
  return NETWORK_GROUPS.find(([pattern]) => pattern.test(String(message)))?.[1];
}

/**
 * Everything that the SDK has gathered by itself goes through here as well: addresses, headers and bodies of requests,
 * fields of errors, lines of the console, the steps of a trace.
 */
export function maskReport<Report extends Event>(report: Report): Report {
  // The SDK's own notes, which stay on the phone, and the list of the script's files.
  const { sdkProcessingMetadata, debug_meta, ...told } = report;
  return { ...(maskSecrets(told) as Report), sdkProcessingMetadata, debug_meta };
}

export const maskBreadcrumb = (breadcrumb: Breadcrumb) => maskSecrets(breadcrumb) as Breadcrumb;

/** Gives what is sent of an event; nothing of one that stays on the phone. */
export function filterEvent(
  event: ErrorEvent,
  { originalException }: { originalException?: unknown },
): ErrorEvent | null {
  if (isProduction() && event.level === 'debug') {
    return null;
  }
  const group = networkGroupOf(originalException);
  return maskReport(group ? { ...event, fingerprint: [group] } : event);
}
