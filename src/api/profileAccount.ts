import { apiGetRequest, type ApiResponse } from './client/request';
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

const INFO_TIMEOUT = 25_000;

export const apiAccountInfo = onceAtATime(() =>
  apiGetRequest<ApiResponse<AccountInfo>>('/account/info', { timeout: INFO_TIMEOUT }),
);

export const apiAccountData = () => apiGetRequest<ApiResponse<AccountData>>('/account/details');
