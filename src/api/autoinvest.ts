import { apiPostRequest, type ApiResponse } from './client/request';

/** Sends the answers to the welcome test, by question. The platform recommends a strategy from them. */
export const apiPostWelcomeTestResponses = (values: Readonly<Record<string, unknown>>) =>
  apiPostRequest<ApiResponse>('/account/tests/welcome/v2', values);
