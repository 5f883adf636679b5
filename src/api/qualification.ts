import { apiGetRequest, type ApiResponse } from './client/request';

/** How far the investor has come with their identification. */
export enum InvestorStage {
  PASSPORT = 11,
  COMPANY = 12,
  AGREEMENT = 21,
  STATUS = 31,
  BALANCE = 41,
}

export type QualificationState = { stage: InvestorStage };

/** The state stands beside the envelope's data. */
type Answer = Omit<ApiResponse, 'data'> & { state?: QualificationState };

export const apiQualification = () => apiGetRequest<Answer>('/qualification');
