import { apiGetRequest, apiRequest, type ApiResponse } from './client/request';
import { onceAtATime } from './client/session';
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

/** What the investments have brought. `yield_rate` is a fraction. */
type Results = { profit: number; loss: number; yield_rate: number };

/** The results in roubles, and the same results in euros and dollars. */
export type AccountSummary = Results & {
  /** The income tax that was withheld. */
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
  /** True once the investor has finished all steps of the identification. */
  wizard?: boolean;
  /** True for a qualified investor, who may invest without a limit. */
  passed?: boolean;
  /** The ground on which the investor was recognised as qualified. */
  passed_type?: string | null;
  /** How much an investor who isn't qualified may invest in a year, in roubles; 0 for no limit. */
  limit?: number;
  limit_left?: number;
  /** How much the investor has invested on the secondary market, in roubles. It has no limit. */
  market?: number;
};

/** The money, results and rights of an account. Amounts are in roubles, rates are fractions. */
export type AccountData = {
  inn?: string;
  credentials?: BankCredentials;
  /** Links that the investor can share to bring in a new investor or a new borrower. */
  referral_links?: { investor?: string; borrower?: string };
  referral_code?: string;
  /** The results since the first investment, which was made on `start_date`. */
  summary: AccountSummary & { start_date?: string | null };
  summary_year: AccountSummary;
  balance: {
    total: number;
    free: number;
    /** The part of the free money that isn't to be invested. */
    safe: number;
    invested: number;
    reserved: number;
    /**
     * Interest that has accrued but isn't paid yet: `nkd` is what remains of it after tax, and `nkd_ndfl` is that tax.
     */
    nkd: number;
    nkd_ndfl: number;
  };
  status: {
    /** False if the platform has no valid passport of the investor, so that nothing can be bought or sold. */
    passport?: boolean;
    autoinvest: boolean;
    qualification?: AccountQualification;
  };
  /** Where the investor transfers money to in order to top up the account. */
  invest: { account: string; public_id: string; qr_url?: string; sbp_tax_rate: number };
};

const INFO_TIMEOUT = 25_000;

/** Loads the account that an access token opens, whoever is signed in. */
export const apiTokenOwner = (access: string) =>
  apiRequest<ApiResponse<AccountInfo>>(access, 'GET', '/account/info', null, {
    timeout: INFO_TIMEOUT,
    shape: { 'data?': { id: 0 } },
  });

export const apiAccountInfo = onceAtATime(() =>
  apiGetRequest<ApiResponse<AccountInfo>>('/account/info', {
    timeout: INFO_TIMEOUT,
    shape: { 'data?': { id: 0 } },
  }),
);

const SUMMARY = { 'details?': {}, 'eur?': {}, 'usd?': {} } as const;

export const apiAccountData = () =>
  apiGetRequest<ApiResponse<AccountData>>('/account/details', {
    shape: {
      'data!': {
        'summary?': SUMMARY,
        'summary_year?': SUMMARY,
        'balance?': {},
        'status?': { 'qualification?': {} },
        'invest?': {},
      },
    },
  });
