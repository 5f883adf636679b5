import { createType } from '../framework';

const PREFIX = 'APP_COMMON';

/** Dispatched once the start has checked the network and the app's version. */
export const APP_INITIALIZED = createType(PREFIX, 'INITIALIZED');
export const APP_SHUTDOWN = createType(PREFIX, 'SHUTDOWN');

export const appInitialized = () => ({ type: APP_INITIALIZED });
export const appShutdown = () => ({ type: APP_SHUTDOWN });
