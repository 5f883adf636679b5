import { apiPublicPostRequest } from './client/request';

/** What a sign-in is answered with; `detail` says what is wrong. */
export type AuthTokens = { access?: string; refresh?: string; detail?: string };

export const apiAuthLogin = (values: { username: string; password: string; sms_id?: string }) =>
  apiPublicPostRequest<AuthTokens>('/token/', values);
