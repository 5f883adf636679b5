import { registerRootComponent } from 'expo';

import { startCrashReports, withCrashReports } from './src/platform/crashReports';

startCrashReports();

// Only now: what fails while the app's modules load is reported too.
const { App } = require('./src/App') as typeof import('./src/App');

registerRootComponent(withCrashReports(App));
