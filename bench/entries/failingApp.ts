import { registerRootComponent } from 'expo';

import { startCrashReports, withCrashReports } from '#/platform/crashReports';

startCrashReports();

/** An app that fails while it starts, as the test of the crash reports needs it. */
registerRootComponent(withCrashReports(() => null));

throw new Error('a fault at the start');
