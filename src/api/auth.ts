import { apiPostRequest, apiPublicPostRequest, type ApiResponse } from './client/request';

export type AuthTokenPair = { access: string; refresh: string };

/** What a sign-in is answered with; `detail` says what is wrong. */
export type AuthTokens = Partial<AuthTokenPair> & { detail?: string };

/** Each code that was confirmed by SMS has an id, which stands for it in later requests. */
type SmsProof = { sms_id?: string };

export const apiAuthLogin = (values: SmsProof & { username: string; password: string }) =>
  apiPublicPostRequest<AuthTokens>('/token/', values);

export const apiRefreshToken = (values: { refresh: string }) =>
  apiPublicPostRequest<AuthTokens>('/token/refresh/', values);

export const apiRegisterUser = (
  values: SmsProof & { phone: string; email: string; promocode?: string },
) => apiPublicPostRequest<ApiResponse<AuthTokenPair>>('/auth/register', values);

export const apiResetPassword = (
  values: SmsProof & { phone: string; password1: string; password2: string },
) => apiPublicPostRequest<ApiResponse>('/auth/password/reset', values);

export const apiAuthSwitch = (values: { investor_id: number }) =>
  apiPostRequest<ApiResponse<AuthTokenPair>>('/auth/switch', values);
