import * as account_cashback from './account_cashback';
import * as autoinvest from './autoinvest';
import * as badges from './badge';
import * as currency from './currency';
import * as docs from './docs';
import * as exchange from './exchange';
import { ofAccount, ofDevice, type DuckRegistry } from './framework/store/registerDucks';
import * as integrations from './integrations';
import * as jivo from './jivo';
import * as news from './news';
import * as onboarding from './onboarding';
import * as payment from './payment';
import * as portfolio from './portfolio';
import * as loanRequsts from './requests';
import * as search from './search';
import * as statistics from './statistics';
import * as stories from './stories';
import * as tests from './tests';
import * as video from './video';
import * as withdraw from './withdraw';
import * as wizard from './wizard';

/**
 * The state modules that nobody needs before somebody is signed in, in the order in which their listeners hear an action.
 * They are added then, since a visitor's start has no time for them.
 */
export const investorRegistry: DuckRegistry = {
  currency: ofDevice(currency),
  account_cashback: ofAccount(account_cashback),
  badges: ofAccount(badges),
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
  onboarding: ofAccount(onboarding),
  tests: ofAccount(tests),
  statistics: ofDevice(statistics),
  search: ofAccount(search),
  stories: ofAccount(stories),
  news: ofAccount(news),
  video: ofDevice(video),
};
