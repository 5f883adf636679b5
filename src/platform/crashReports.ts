import type { ComponentType } from 'react';

import { attachLogSink, log, type LogLine } from '#/log';
import { settings } from '#/settings';
import { safe } from '#/utils/safe';

import { filterEvent, IGNORED_ERRORS, maskBreadcrumb, maskReport } from './crashReportFilter';

type Sdk = typeof import('@sentry/react-native');

/** The investor, as crash reports name them. */
export type CrashReportUser = { id: string; email?: string; username?: string };

/**
 * The SDK takes long to load, so it is loaded only by a build that has an address for reports. Without it, the
 * functions of this file do nothing. `metro.config.js` leaves out the parts that the options below don't need.
 */
let sdk: Sdk | undefined;
let navigation: ReturnType<Sdk['reactNavigationIntegration']> | undefined;

const DATA_DEPTH = 5;

function optionsOf({
  breadcrumbsIntegration,
  extraErrorDataIntegration,
}: Sdk): Parameters<Sdk['init']>[0] {
  // The options get a variable, because the types would refuse an option for iOS in a direct `return`.
  const options = {
    dsn: settings.crashReportsDsn,
    environment: 'production',
    debug: false,
    enableNativeNagger: false,
    sampleRate: 1,
    tracesSampleRate: 0.05,
    attachStacktrace: true,
    normalizeDepth: DATA_DEPTH,
    ignoreErrors: IGNORED_ERRORS,
    beforeSend: filterEvent,
    beforeSendTransaction: maskReport,
    beforeBreadcrumb: maskBreadcrumb,
    integrations: [
      extraErrorDataIntegration({ depth: DATA_DEPTH }),
      // Notes of touches in the browser are off: they would name the pressed buttons, and so reveal the PIN.
      breadcrumbsIntegration({ dom: false }),
      ...(navigation ? [navigation] : []),
    ],
    sendDefaultPii: false,
    attachScreenshot: false,
    attachViewHierarchy: false,
    enableCaptureFailedRequests: false,
    // On iOS, the SDK would note requests with their queries, and a native crash would send these unmasked.
    enableNetworkBreadcrumbs: false,
    // Requests get no headers for traces, because none of our servers reads them.
    tracePropagationTargets: [],
    patchGlobalPromise: false,
  };
  return options;
}

/**
 * Reports a line of the log that tells of an error. If its details hold an error object, that one is reported, so that
 * reports are grouped by the fault and not by the line's text.
 */
function reportLine({ level, message, details }: LogLine) {
  if (level !== 'error') {
    return;
  }
  const error = details.find((detail) => detail instanceof Error);
  const others = details.filter((detail) => detail !== error);
  const context = { level, extra: { line: message, details: others } };
  try {
    if (error) {
      sdk?.captureException(error, context);
    } else {
      sdk?.captureMessage(message, context);
    }
  } catch (failure) {
    // This is logged as a warning, because an error would be reported here again.
    log.warning("[crash reports] a line can't be reported", failure);
  }
}

/** Called by the app's entry before anything else, so that whatever fails later is reported. */
export function startCrashReports() {
  if (!settings.crashReportsDsn || sdk) {
    return;
  }
  safe(() => {
    const loaded = require('@sentry/react-native') as Sdk;
    navigation = loaded.reactNavigationIntegration();
    loaded.init(optionsOf(loaded));
    sdk = loaded;
    attachLogSink(reportLine);
  });
}

/**
 * Wraps the app's root, so that reports say how long its first drawing took and which parts of the screen were touched.
 */
export const withCrashReports = (Root: ComponentType): ComponentType =>
  sdk ? (sdk.wrap(Root) as ComponentType) : Root;

/** Tells the reports which screen the investor is on. */
export const routingInstrumentation = {
  registerNavigationContainer: (container: unknown) =>
    navigation?.registerNavigationContainer(container),
};

/** Names the investor in all later reports; `undefined` names nobody. */
export const setCrashReportUser = (user: CrashReportUser | undefined) => sdk?.setUser(user ?? null);
