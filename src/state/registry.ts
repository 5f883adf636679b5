import { isShowcaseOpen } from '../platform/showcase';

import * as app from './app';
import * as app_version from './app_version';
import * as auth from './auth';
import * as form from './framework/form/formState';
import * as sharedNetwork from './framework/globalFetchState';
import { ofAccount, ofDevice, type DuckRegistry } from './framework/registerDucks';
import * as sharedToasts from './framework/toasts';
import * as network from './network';
import * as router from './router';
import * as updates from './updates';

type ShowcaseModule = typeof import('./showcase');

/** The state modules, in the order in which their listeners hear an action. */
export const registry: DuckRegistry = {
  sharedNetwork: ofDevice(sharedNetwork),
  form: ofDevice(form),
  app_v2: ofDevice(app),
  app_version: ofDevice(app_version),
  network: ofDevice(network),
  updates: ofDevice(updates),
  router: ofDevice(router),
  auth: ofDevice(auth),
  sharedToasts: ofDevice(sharedToasts),
  // Required here, so that nobody else pays for its evaluation.
  ...(isShowcaseOpen() && { showcase: ofAccount(require('./showcase') as ShowcaseModule) }),
};
