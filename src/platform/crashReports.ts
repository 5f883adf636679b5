import type { ComponentType } from 'react';

import { attachLogSink, log, type LogLine } from '#/log';
import { settings } from '#/settings';
import { safe } from '#/utils/safe';

import { filterEvent, IGNORED_ERRORS, maskBreadcrumb, maskReport } from './crashReportFilter';

type Sdk = typeof import('@sentry/react-native');

/** Who sits before the phone, as the reports name them. */
export type CrashReportUser = { id: string; email?: string; username?: string };

/** Heavy, and so evaluated only by a build that has somewhere to send reports to. Without it nothing here does anything. */
let sdk: Sdk | undefined;
let navigation: ReturnType<Sdk['reactNavigationIntegration']> | undefined;

const DATA_DEPTH = 5;

function optionsOf({
  breadcrumbsIntegration,
  extraErrorDataIntegration,
}: Sdk): Parameters<Sdk['init']>[0] {
  // Not returned at once: the types lack an option that only iOS has.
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
      // Touches in the browser would be told with the names of the buttons, and so tell the PIN.
      breadcrumbsIntegration({ dom: false }),
      ...(navigation ? [navigation] : []),
    ],
    sendDefaultPii: false,
    attachScreenshot: false,
    attachViewHierarchy: false,
    enableCaptureFailedRequests: false,
    // For iOS: its own notes of requests keep the addresses' queries, and a crash outside the script sends them unseen.
    enableNetworkBreadcrumbs: false,
    // No server of ours reads the headers by which traces are put together.
    tracePropagationTargets: [],
    patchGlobalPromise: false,
  };
  return options;
}

/** An error among the details makes the report, so that it's grouped by what happened, and not by the line. */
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
    // Not as an error, which would come back here.
    log.warning("[crash reports] a line can't be reported", failure);
  }
}

/** For the app's entry, before anything else that may fail. */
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

/** Times the root's first drawing, and notes which parts of the screen are touched. */
export const withCrashReports = (Root: ComponentType): ComponentType =>
  sdk ? (sdk.wrap(Root) as ComponentType) : Root;

/** Tells the reports which screen the investor is on. */
export const routingInstrumentation = {
  registerNavigationContainer: (container: unknown) =>
    navigation?.registerNavigationContainer(container),
};

/** Whose reports the next ones are; nobody's without a user. */
export const setCrashReportUser = (user: CrashReportUser | undefined) => sdk?.setUser(user ?? null);
