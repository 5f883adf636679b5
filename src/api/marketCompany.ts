import type { OrNewer } from '#/utils/orNewer';

import { apiGetRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import type { LoanRequest } from './market';
import type { ContractPayment } from './portfolioContract';

// What the platform tells about a company that borrows. All of it is asked for by the id of a loan request. Amounts are
// in roubles, rates and shares are fractions.

/** The company's loan request itself. */
export type CompanyInfo = LoanRequest;

/** The programmes that promote a loan request. */
export enum RequestPromoType {
  MspFond = 'msp_fond',
}

export enum ProfitabilityType {
  EMPTY = 'empty',
  LOW = 'low',
  MEDIUM = 'medium',
  HIGH = 'high',
}

export enum CompanyType {
  Individual = 'individual',
  Company = 'company',
}

/** `guarantee` is true for somebody who is liable for the loan with their own money. */
type Person = { name: string; guarantee?: boolean };

export type CompanyDetails = {
  management?: Person | null;
  founders?: readonly (Person & { share: number })[] | null;
  details?: {
    inn?: string;
    ogrn?: string;
    /** The main line of business. The platform spells the name like this. */
    primaryCatergory?: string;
    address?: string;
    registrationDate?: string;
    revenueForPastYear?: number;
    profitForPastYear?: number;
    profitability?: OrNewer<ProfitabilityType>;
    financial_discipline?: number;
    site?: string;
    /** The address of the company's page. */
    profile?: string;
    /** What the loan is for. */
    purpose?: string;
    employersCount?: number;
    description?: string;
  } | null;
  investing?: { investorsCount?: number; paymentType?: string } | null;
};

type YearFinances = {
  year: number;
  balance: number;
  earnings: number;
  profit: number;
  /** In points, 100 at most. */
  report_quality?: number;
  rating?: string;
};

type YearTaxes = {
  year: number;
  vat: number;
  /** Contributions to the pension fund. */
  fees_pfr: number;
  transport_tax: number;
  total_payed: number;
  /** What the company still owed at the end of the year. */
  indebtedness: number;
};

type Cases = { amount?: number; count?: number };

export type CompanyAnalytics = {
  type?: OrNewer<CompanyType>;
  revenue?: readonly { date: string; amount: number }[] | null;
  /** What the company owes, by kinds of debt. */
  loans?: readonly { title: string; amount: number }[] | null;
  year_finances_history?: readonly YearFinances[] | null;
  taxes_fees_history?: readonly YearTaxes[] | null;
  leasing?: { title?: string; active_count?: number } | null;
  /** Entries in the state register of companies. */
  egrul?: readonly { date: string; title: string }[] | null;
  arbitration_cases?:
    | readonly {
        role: OrNewer<'plaintiff' | 'defendant'>;
        stats?: { one_year?: Cases | null; three_years?: Cases | null; all?: Cases | null } | null;
      }[]
    | null;
  /** The public lists in which the company is named. */
  public_links?: readonly { title: string; href?: string }[] | null;
  gov_contracts?: {
    member_amount?: number;
    member_count?: number;
    contract_amount?: number;
    contract_count?: number;
    bank_amount?: number;
    bank_count?: number;
  } | null;
  /** Debts that bailiffs collect. */
  enforcement?: readonly { title: string; total_amount: number; count: number }[] | null;
};

/** One of the company's loans, with this investor's part in it. */
export type CompanyLoan = {
  id: number;
  loan_id: number;
  loan_name?: string;
  loan_isin?: string;
  company: string;
  date: string;
  amount: number;
  interest_rate: number;
  term: number;
  rating: string;
  /** One of the statuses of a contract. */
  status: string;
  /** The first share is how much of the loan is paid back. */
  progress?: readonly number[] | null;
  investing_amount?: number;
  investing_debt_amount?: number;
  payments?: readonly ContractPayment[] | null;
};

export type CompanyEvent = {
  id: number;
  event_type: OrNewer<'stage' | 'payment' | 'default' | 'communication'>;
  date: string;
  title: string;
  amount?: number;
  message?: string;
  files?: readonly { title?: string; name?: string; url: string }[] | null;
};

/** How much the company may borrow on the platform, and how much of that it has borrowed. */
export type CompanyLimitsOverview = { limit_amount?: number; used_amount?: number };

export const apiRequestInfo = (loan_id: number) =>
  apiGetRequest<ApiResponse<CompanyInfo>>(
    useRouteTemplate('/requests/{loan_id}/info', { loan_id }),
    { shape: { 'data!': {} } },
  );

export const apiRequestDetails = (loan_id: number) =>
  apiGetRequest<ApiResponse<CompanyDetails>>(
    useRouteTemplate('/requests/{loan_id}/details', { loan_id }),
    {
      shape: {
        'data?': { 'management?': {}, 'founders?': [{}], 'details?': {}, 'investing?': {} },
      },
    },
  );

export const apiRequestAnalytics = (loan_id: number) =>
  apiGetRequest<ApiResponse<CompanyAnalytics>>(
    useRouteTemplate('/requests/{loan_id}/analytics', { loan_id }),
    {
      shape: {
        'data?': {
          'revenue?': [{}],
          'loans?': [{}],
          'year_finances_history?': [{}],
          'taxes_fees_history?': [{}],
          'leasing?': {},
          'egrul?': [{}],
          'arbitration_cases?': [{ 'stats?': { 'one_year?': {}, 'all?': {} } }],
          'public_links?': [{}],
          'gov_contracts?': {},
          'enforcement?': [{}],
        },
      },
    },
  );

export const apiRequestLoans = (loan_id: number) =>
  apiGetRequest<ApiResponse & { loans?: readonly CompanyLoan[] }>(
    useRouteTemplate('/requests/{loan_id}/loans', { loan_id }),
    { shape: { 'loans?': [{ 'progress?': [0], 'payments?': [{}] }] } },
  );

export const apiRequestEvents = (loan_id: number) =>
  apiGetRequest<ApiResponse & { events?: readonly CompanyEvent[] }>(
    useRouteTemplate('/requests/{loan_id}/events', { loan_id }),
    { shape: { 'events?': [{ 'files?': [{}] }] } },
  );

export const apiGetRequestLimitsOverview = (request_id: number) =>
  apiGetRequest<ApiResponse<CompanyLimitsOverview>>(
    useRouteTemplate('/requests/{request_id}/limits', { request_id }),
    { shape: { 'data?': {} } },
  );
