import { isShowcaseOpen } from '#/platform/showcase';

import * as account from './account';
import * as account_cashback from './account_cashback';
import * as account_device from './account_device';
import * as app from './app';
import * as app_navigation from './app_navigation';
import * as app_version from './app_version';
import * as auth from './auth';
import * as auth_v2 from './auth_v2';
import * as autoinvest from './autoinvest';
import * as badges from './badge';
import * as currency from './currency';
import * as docs from './docs';
import * as events from './events';
import * as exchange from './exchange';
import * as form from './framework/form/formState';
import * as sharedNetwork from './framework/globalFetchState';
import { ofAccount, ofDevice, type DuckRegistry } from './framework/registerDucks';
import * as sharedToasts from './framework/toasts';
import * as integrations from './integrations';
import * as jivo from './jivo';
import * as linking from './linking';
import * as network from './network';
import * as news from './news';
import * as onboarding from './onboarding';
import * as payment from './payment';
import * as pincode from './pin-code';
import * as portfolio from './portfolio';
import * as profile from './profile';
import * as pushNotifications from './push_notifications';
import * as loanRequsts from './requests';
import * as router from './router';
import * as search from './search';
import * as sms from './sms';
import * as statistics from './statistics';
import * as stories from './stories';
import * as tests from './tests';
import * as updates from './updates';
import * as video from './video';
import * as withdraw from './withdraw';
import * as wizard from './wizard';

type ShowcaseModule = typeof import('./showcase');

/** The state modules, in the order in which their listeners hear an action. */
export const registry: DuckRegistry = {
  sharedNetwork: ofDevice(sharedNetwork),
  form: ofDevice(form),
  sms: ofDevice(sms),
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
  currency: ofDevice(currency),
  account: ofAccount(account),
  account_cashback: ofAccount(account_cashback),
  account_device: ofDevice(account_device),
  badges: ofAccount(badges),
  profile: ofAccount(profile),
  jivo: ofAccount(jivo),
  integrations: ofAccount(integrations),
  payment: ofAccount(payment),
  withdraw: ofAccount(withdraw),
  docs: ofAccount(docs),
  autoinvest: ofAccount(autoinvest),
  portfolio: ofAccount(portfolio),
  loanRequsts: ofAccount(loanRequsts),
  exchange: ofAccount(exchange),
  wizard: ofAccount(wizard),
  sharedToasts: ofAccount(sharedToasts),
  onboarding: ofAccount(onboarding),
  tests: ofAccount(tests),
  statistics: ofDevice(statistics),
  search: ofAccount(search),
  stories: ofAccount(stories),
  news: ofAccount(news),
  video: ofDevice(video),
  pushNotifications: ofDevice(pushNotifications),
  events: ofDevice(events),
  // The showcase is loaded only if it is open, so that it doesn't slow down the app's start.
  ...(isShowcaseOpen() && { showcase: ofAccount(require('./showcase') as ShowcaseModule) }),
};
