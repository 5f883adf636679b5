import {
  apiGetRequest,
  apiPostRequest,
  apiPublicPostRequest,
  type ApiResponse,
} from './client/request';

export type ProfilePersonalData = {
  public_id: number;
  name: string;
  email: string;
  phone: string;
  inn: string;
  /** Series and number. */
  passport_number: string;
  /** Year, month and day, with dashes. */
  birthday: string;
};

export type BankCredentials = { account: string; bank: string; bic: string; corr_account: string };

/** What the investor wants to hear of. */
export type NotificationCategoryFlags = {
  new_borrowers: boolean;
  restruct: boolean;
  news: boolean;
  account: boolean;
  periodic: boolean;
};

export type ProfileInfo = {
  profile: ProfilePersonalData;
  credentials: BankCredentials;
  security: { enable_2fa: boolean };
  /** By e-mail. */
  notifications: NotificationCategoryFlags;
  push_notifications: NotificationCategoryFlags;
  push_notifications_enabled: boolean;
  push_notifications_available: boolean;
};

/** The confirmation of the last change of bank details is kept out: it would pass for one of the next change. */
export async function apiProfileInfo() {
  const answer = await apiGetRequest<ApiResponse<ProfileInfo>>('/profile/info');
  delete (answer?.data?.credentials as { sms_id?: string } | undefined)?.sms_id;
  return answer;
}

export const apiEmailEdit = (values: { email: string }) =>
  apiPostRequest<ApiResponse>('/profile/email/edit', values);

export type NotificationSettings = {
  email: NotificationCategoryFlags;
  push: NotificationCategoryFlags;
};

export const apiNotificationsEdit = (values: NotificationSettings | { push_enabled: boolean }) =>
  apiPostRequest<ApiResponse>('/profile/notifications/edit/v2', values);

export type PushDevice = { device_token: string; device_name: string };

export const apiProfileNotificationsAddPushDevice = (values: PushDevice) =>
  apiPostRequest<ApiResponse>('/profile/notifications/add_device', values);

export const apiProfileNotificationsUpdatePushDevice = (
  values: PushDevice & { last_token: string },
) => apiPostRequest<ApiResponse>('/profile/notifications/update_device_token', values);

/** Asks without the access token: the phone may have none any more. */
export const apiProfileNotificationsRemovePushDevice = (values: { device_token: string }) =>
  apiPublicPostRequest<ApiResponse>('/profile/notifications/revoke_device', values);
