import type { Breadcrumb, ErrorEvent, Event } from '@sentry/react-native';

import { maskSecrets } from '#/utils/maskSecrets';

import { isProduction } from './buildKind';

/** Messages of packages about themselves. They aren't reported, because nobody can act on them. */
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

/**
 * Groups failed requests by their reason, since one outage makes requests fail in many places. The first match counts.
 */
const NETWORK_GROUPS: readonly (readonly [RegExp, string])[] = [
  [/Network error|Request aborted|timeout of \d+ms exceeded/i, 'network-error'],
  [/Request failed with status code (404)/, 'not-found-error'],
  [/Request failed with status code (500)/, 'server-error'],
  [/Request failed with status code (502|503|504)/, 'server-unavailable'],
];

/**
 * The group of a failed request; undefined for other errors. The error is known by its name, because its class lies on
 * a higher floor and can't be imported here.
 */
function networkGroupOf(error: unknown): string | undefined {
  if (!(error instanceof Error) || error.name !== 'NetworkRequestError') {
    return undefined;
  }
  const { message } = (error.cause ?? error) as { message?: unknown };
  return NETWORK_GROUPS.find(([pattern]) => pattern.test(String(message)))?.[1];
}

/**
 * Masks the secrets of a whole report, including what the SDK has gathered by itself: addresses, headers and bodies of
 * requests, fields of errors, lines of the console, the steps of a trace.
 */
export function maskReport<Report extends Event>(report: Report): Report {
  // These two hold no secrets: the SDK's own notes, which stay on the phone, and the list of the script's files.
  const { sdkProcessingMetadata, debug_meta, ...told } = report;
  return { ...(maskSecrets(told) as Report), sdkProcessingMetadata, debug_meta };
}

export const maskBreadcrumb = (breadcrumb: Breadcrumb) => maskSecrets(breadcrumb) as Breadcrumb;

/** Returns what is sent of an event, or null if the event isn't to be sent. */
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
