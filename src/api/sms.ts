import { log } from '#/log';

import { getIntegrityHeaders } from './client/integrity';
import { apiPublicPostRequest } from './client/request';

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
