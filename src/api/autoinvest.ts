import { apiPostRequest, type ApiResponse } from './client/request';

/** The chosen options by question; from them the platform recommends a way of investing. */
export const apiPostWelcomeTestResponses = (values: Readonly<Record<string, unknown>>) =>
  apiPostRequest<ApiResponse>('/account/tests/welcome/v2', values);
