import type { LocalFile } from '#/platform/formFile';
import type { OrNewer } from '#/utils/orNewer';

import type { AutoInvestStrategyType } from './app';
import { apiPostMultipart } from './client/multipart';
import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import type { SmsId } from './signIn';

/** As whom an investor registers. */
export enum InvestorType {
  INDIVIDUAL = 1,
  COMPANY = 2,
}

/** The stages of an investor's identification, in their order. */
export enum InvestorStage {
  PASSPORT = 11,
  COMPANY = 12,
  AGREEMENT = 21,
  STATUS = 31,
  BALANCE = 41,
}

/** What an investor says of their status as a qualified investor. */
export enum QualificationStatus {
  CONFIRM = 'qualification_confirm',
  NONE = 'qualification_none',
  LATER = 'qualification_later',
}

/** Why the platform refuses a company, if the app can help with it. */
export enum QualificationErrorType {
  /** The company's director isn't the person in the passport. */
  OWNER_NOT_MATCHED = 'owner_not_matched',
}

/** The ids that the platform has given to the uploaded pages of a passport. */
export type PassportPages = { main_page_id?: number; address_page_id?: number };

/** What the platform knows of a passport. Dates are written as "12.04.1984". */
export type Passport = PassportPages & {
  first_name?: string;
  middle_name?: string;
  last_name?: string;
  birthday?: string;
  birth_place?: string;
  passport_number?: string;
  passport_issued_at?: string;
  /** The code and the name of the office that has issued the passport. */
  passport_issued_code?: string;
  passport_issued_by?: string;
  address_line?: string;
  /** The `data` of an address suggestion, as JSON. */
  address_data?: string;
};

export type QualificationState = {
  /** Absent until the investor has chosen; they count as an individual then. */
  type?: OrNewer<InvestorType>;
  /** The stage that comes next. It is below PASSPORT until a passport has been uploaded. */
  stage: OrNewer<InvestorStage>;
  passport_verified?: boolean;
  passport?: Passport;
};

/** In these answers, the state isn't in `data`, but beside it. */
export type QualificationAnswer = ApiResponse & { state?: QualificationState };

const OPTIONS = {
  shape: { 'state?': { stage: 0, 'passport?': {} } },
  isConfidential: true,
} as const;

const post = (step: string, values: object) =>
  apiPostRequest<QualificationAnswer>(`/qualification/${step}`, values, OPTIONS);

export const apiQualification = () => apiGetRequest<QualificationAnswer>('/qualification', OPTIONS);

export const apiQualificationPassport = (values: Passport & { type: InvestorType }) =>
  post('passport_upload', values);

export type ChosenCompany = {
  company: string;
  /** The whole suggestion that the investor has chosen, as JSON. */
  data: string;
  /** The investor confirms that they alone head the company. */
  confirm: boolean;
};

export const apiQualificationCompany = (values: ChosenCompany) => post('company', values);

/** Goes on as an individual, after the platform has refused the company. */
export const apiQualificationCompanyFallback = () => post('company/fallback', {});

/** Sets the uploaded passport aside, so that another one can be uploaded. */
export const apiQualificationPassportReupload = () => post('passport/reupload', {});

export type Agreement = {
  confirm_rules: boolean;
  confirm_tax_resident: boolean;
  confirm_electronic_signature: boolean;
  /** The investor wants autoinvesting, with this strategy. */
  confirm_functional?: boolean;
  strategy?: AutoInvestStrategyType;
};

export const apiQualificationAgreement = (values: Agreement & { sms_id?: SmsId }) =>
  post('agreement', values);

/** Declares the investor's status. Up to six documents that prove it may go along, so this can take as long as an upload. */
export const apiQualificationStatus = (
  values: { action: QualificationStatus } & Readonly<Record<string, LocalFile | string>>,
) =>
  apiPostMultipart<QualificationAnswer>('/qualification/status', values, {
    ...OPTIONS,
    timeout: 600_000,
  });
