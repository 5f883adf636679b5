import './src/platform/quickTasks';
import { registerRootComponent } from 'expo';

import { startCrashReports, withCrashReports } from './src/platform/crashReports';

startCrashReports();

// The app is loaded only after the crash reports have started, so that they also cover errors while its modules load.
const { App } = require('./src/App') as typeof import('./src/App');

registerRootComponent(withCrashReports(App));
