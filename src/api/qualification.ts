import { apiGetRequest, type ApiResponse } from './client/request';

/** The stages of an investor's identification, in their order. */
export enum InvestorStage {
  PASSPORT = 11,
  COMPANY = 12,
  AGREEMENT = 21,
  STATUS = 31,
  BALANCE = 41,
}

export type QualificationState = { stage: InvestorStage };

/** In this answer, the state isn't in `data`, but beside it. */
type Answer = Omit<ApiResponse, 'data'> & { state?: QualificationState };

export const apiQualification = () =>
  apiGetRequest<Answer>('/qualification', { shape: { 'state?': { stage: 0 } } });
