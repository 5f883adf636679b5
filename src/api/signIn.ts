import { log } from '#/log';

import { getIntegrityHeaders } from './client/integrity';
import {
  apiPostRequest,
  apiPublicPostRequest,
  type ApiResponse,
  apiGetRequest,
} from './client/request';

export type AuthTokenPair = { access: string; refresh: string };

/** The answer to a sign-in. If it fails, `detail` says what is wrong. */
export type AuthTokens = Partial<AuthTokenPair> & { detail?: string };

/** Tokens that are no texts would be stored, and sent with every request. */
const TOKENS = { 'access?': '', 'refresh?': '' } as const;

/** The id of a code by SMS that the investor has confirmed. It proves this in later requests. */
type SmsProof = { sms_id?: string };

export const apiAuthLogin = (values: SmsProof & { username: string; password: string }) =>
  apiPublicPostRequest<AuthTokens>('/token/', values, { shape: TOKENS });

export const apiRefreshToken = (values: { refresh: string }) =>
  apiPublicPostRequest<AuthTokens>('/token/refresh/', values, { shape: TOKENS });

export const apiRegisterUser = (
  values: SmsProof & { phone: string; email: string; promocode?: string },
) =>
  apiPublicPostRequest<ApiResponse<AuthTokenPair>>('/auth/register', values, {
    shape: { 'data?': TOKENS },
  });

export const apiResetPassword = (
  values: SmsProof & { phone: string; password1: string; password2: string },
) => apiPublicPostRequest<ApiResponse>('/auth/password/reset', values);

export const apiAuthSwitch = (values: { investor_id: number }) =>
  apiPostRequest<ApiResponse<AuthTokenPair>>('/auth/switch', values, {
    shape: { 'data?': TOKENS },
  });

/** The operations that the platform may want confirmed with a code. */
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

/**
 * The id of a code that was sent by SMS. Once the code is confirmed, the id is the proof of that. It must go back to
 * the platform exactly as it came.
 */
export type SmsId = string;

export type SmsRequest = {
  phone: string | undefined;
  scope: 'client';
  action: SmsAction;
  /** The values that the operation to be confirmed will send. */
  data: unknown;
};

/**
 * The status is "skip" if no code is needed, and "error" if the platform refuses to send one. Any other status means
 * that a code was sent.
 */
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
  apiPublicPostRequest<SmsConfirmAnswer>('/sms/verify_code', values, { shape: { 'error?': '' } });

export type AccountUsers = { investors: readonly { id: number; name?: string }[] };

/** Loads the accounts that the investor may change to. */
export const apiAccountUsersData = () =>
  apiGetRequest<ApiResponse<AccountUsers>>('/account/users', {
    shape: { 'data?': { investors: [{ id: 0, 'name?': '' }] } },
  });
