import { isShowcaseOpen } from '#/platform/showcase';

import * as account from './account';
import * as account_device from './account_device';
import * as app from './app';
import * as app_navigation from './app_navigation';
import * as app_version from './app_version';
import * as auth from './auth';
import * as auth_v2 from './auth_v2';
import * as events from './events';
import * as form from './framework/form/formState';
import * as sharedNetwork from './framework/loading/globalFetchState';
import { ofAccount, ofDevice, type DuckRegistry } from './framework/store/registerDucks';
import * as sharedToasts from './framework/toasts';
import * as linking from './linking';
import * as network from './network';
import * as pincode from './pin-code';
import * as profile from './profile';
import * as pushNotifications from './push_notifications';
import * as router from './router';
import * as sms from './sms';
import * as updates from './updates';

type ShowcaseModule = typeof import('./showcase');

/**
 * The state modules that the app needs from its start, in the order in which their listeners hear an action. Those that
 * only a signed-in investor needs are in `investorRegistry`.
 */
export const registry: DuckRegistry = {
  sharedNetwork: ofDevice(sharedNetwork),
  form: ofDevice(form),
  sms: ofDevice(sms),
  // In the store's state, this module is called "app".
  app_v2: ofDevice(app),
  app_version: ofDevice(app_version),
  app_navigation: ofDevice(app_navigation),
  network: ofDevice(network),
  updates: ofDevice(updates),
  router: ofDevice(router),
  auth: ofDevice(auth),
  auth_v2: ofDevice(auth_v2),
  linking: ofDevice(linking),
  pincode: ofAccount(pincode),
  account: ofAccount(account),
  account_device: ofDevice(account_device),
  profile: ofAccount(profile),
  sharedToasts: ofAccount(sharedToasts),
  pushNotifications: ofDevice(pushNotifications),
  events: ofDevice(events),
  // The showcase is loaded only if it is open, so that it doesn't slow down the app's start.
  ...(isShowcaseOpen() && { showcase: ofAccount(require('./showcase') as ShowcaseModule) }),
};
