import { appVersion } from '#/platform/appBuild';
import { withLock } from '#/utils/withLock';

import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import { callersSession } from './client/session';
import type { BankCredentials } from './profile';

export type AccountInfo = {
  id: number;
  /** The holder's surname, given name and patronymic, or a firm's name. */
  name: string;
  phone: string;
  email?: string;
  segments: readonly number[];
  account_type: number;
  account_type_date?: string;
  register_date: string;
};

/** How money has worked; `yield_rate` as a fraction. */
type Results = { profit: number; loss: number; yield_rate: number };

/** In roubles, with the same in two other currencies. */
export type AccountSummary = Results & {
  /** The tax withheld. */
  profit_ndfl?: number;
  details: {
    interest: number;
    fine: number;
    bonus: number;
    sale: number;
    referral_bonus?: number;
  };
  eur: Results;
  usd: Results;
};

export type AccountQualification = {
  /** The steps of the identification are done. */
  wizard?: boolean;
  /** A qualified investor may invest without a limit. */
  passed?: boolean;
  /** The ground on which they were recognised. */
  passed_type?: string | null;
  /** What others may invest in a year; 0 for no limit. */
  limit?: number;
  limit_left?: number;
};

/** Money in roubles, rates as fractions. */
export type AccountData = {
  inn?: string;
  credentials?: BankCredentials;
  /** Addresses that bring a new investor or a new borrower. */
  referral_links?: { investor?: string; borrower?: string };
  referral_code?: string;
  /** From the first investment on. */
  summary: AccountSummary & { start_date?: string | null };
  summary_year: AccountSummary;
  balance: {
    total: number;
    free: number;
    /** The part of the free money that must not be invested. */
    safe: number;
    invested: number;
    reserved: number;
    /** Interest that has grown and isn't paid yet: what is left of it after tax, and that tax. */
    nkd: number;
    nkd_ndfl: number;
  };
  status: {
    /** Until the passport is confirmed, nothing can be bought or sold. */
    passport: boolean;
    autoinvest: boolean;
    qualification?: AccountQualification;
  };
  /** Where the investor's transfers go. */
  invest: { account: string; public_id: string; qr_url?: string; sbp_tax_rate: number };
};

export type AccountManager = {
  name: string;
  phone?: string;
  email?: string;
  telegram_username?: string;
  /** An address, or the picture itself. */
  image_url?: string;
  /** Whom this manager stands in for. */
  substitute_to?: unknown;
};

export type AccountUsers = { investors: readonly { id: number; name?: string }[] };

/** Something on the home screen that the investor may want to know or do. */
export type AccountAlert = {
  /** Without one it can't be closed for good. */
  key?: string;
  title: string;
  /** A piece of HTML. */
  text: string;
  image?: string;
  start_date?: string;
  end_date?: string;
  status?: string;
  investment?: Readonly<Record<string, unknown>>;
  badge?: number;
  closable?: boolean;
  /** Comes back after it was closed. */
  important?: boolean;
  hide_mobile?: boolean;
  /** Only versions below it show the alert. */
  max_app_version?: string;
  mobile_theme?: string;
  button_text?: string;
  button_type?: string;
  button_link?: string;
};

/** Switches single elements on; more may be known to the server than to this version. */
export type AccountFeatures = { features: readonly string[] };

type Named = { readonly name: string };

const INFO_TIMEOUT = 25_000;

/** Who asks while the answer is on its way shares it, unless that is another investor's. */
const onceAtATime = <Answer>(request: () => Promise<Answer>) =>
  withLock(request, () => String(callersSession()));

export const apiAccountInfo = onceAtATime(() =>
  apiGetRequest<ApiResponse<AccountInfo>>('/account/info', { timeout: INFO_TIMEOUT }),
);

export const apiAccountData = () => apiGetRequest<ApiResponse<AccountData>>('/account/details');

export const apiAccountManager = () =>
  apiGetRequest<ApiResponse<AccountManager>>('/account/manager');

/** The accounts that the investor may change to. */
export const apiAccountUsersData = () => apiGetRequest<ApiResponse<AccountUsers>>('/account/users');

/** The alerts stand beside the envelope's data. */
export const apiAccountAlerts = (platform: string) =>
  apiGetRequest<Omit<ApiResponse, 'data'> & { alerts?: readonly AccountAlert[] }>(
    `/account/alerts?platform=${encodeURIComponent(platform)}&version=${encodeURIComponent(appVersion())}`,
  );

export const apiGetAccountFeatures = () =>
  apiGetRequest<ApiResponse<AccountFeatures>>('/account/features');

/** What the web analytics is to be told of this investor. */
export const apiGetAccountGtmEvents = onceAtATime(() =>
  apiGetRequest<ApiResponse<readonly Named[]>>('/account/gtm_events'),
);

/** The groups of investors that this one is counted in. */
export const apiGetAccountGtmGroups = onceAtATime(() =>
  apiGetRequest<ApiResponse<readonly Named[]>>('/account/gtm_groups'),
);

/** Signs the investor up to an outside service; the address leads there, signed in. */
export const apiAccountSsoSignUp = (service: string) =>
  apiPostRequest<ApiResponse<{ url?: string }>>(
    useRouteTemplate('/account/sso/{service}', { service }),
    {},
  );
