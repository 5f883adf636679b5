import { log } from '#/log';

import { getIntegrityHeaders } from './client/integrity';
import {
  apiPostRequest,
  apiPublicPostRequest,
  type ApiResponse,
  apiGetRequest,
} from './client/request';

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

/** What the platform may want confirmed with a code. */
export type SmsAction =
  | 'login'
  | 'register-phone'
  | 'reset-pass'
  | 'withdraw'
  | 'notifications-details-cancel-restruct'
  | 'qualification-agreement'
  | 'profile-credentials'
  | 'change-password'
  | 'disable-2fa'
  | 'create-integration-token';

/** Stands for a code that was sent, and later for its confirmation; it goes back to the server just as it came. */
export type SmsId = string;

export type SmsRequest = {
  phone: string | undefined;
  scope: 'client';
  action: SmsAction;
  /** What the operation is going to send. */
  data: unknown;
};

/** "skip" needs no code, "error" refuses one; with any other status a code was sent. */
export type SmsSendAnswer = { status: string; id?: SmsId; error?: string };

export type SmsConfirmAnswer = { status: string; error?: string };

export async function apiSmsSend(request: SmsRequest) {
  const headers = await getIntegrityHeaders();
  try {
    return await apiPublicPostRequest<SmsSendAnswer>('/sms/send_code', request, { headers });
  } catch (error) {
    log.error('[sms::apiSmsSend] Request Failed', error);
    throw error;
  }
}

export const apiSmsConfirm = (values: { sms_id: SmsId; code: string }) =>
  apiPublicPostRequest<SmsConfirmAnswer>('/sms/verify_code', values);

export type AccountUsers = { investors: readonly { id: number; name?: string }[] };

/** The accounts that the investor may change to. */
export const apiAccountUsersData = () => apiGetRequest<ApiResponse<AccountUsers>>('/account/users');
