import type { LocalFile } from '#/platform/formFile';
import type { OrNewer } from '#/utils/orNewer';

import { apiUploadFiles } from './client/multipart';
import {
  apiGetRequest,
  apiPostRequest,
  apiPublicPostRequest,
  type ApiResponse,
} from './client/request';
import type { SmsId } from './signIn';

export type ProfilePersonalData = {
  public_id: number;
  name: string;
  email: string;
  phone: string;
  inn: string;
  /** The series and the number of the passport. */
  passport_number: string;
  /** A date such as "1984-04-12". */
  birthday: string;
};

export type BankCredentials = { account: string; bank: string; bic: string; corr_account: string };

/** The subjects on which the investor wants to be notified. */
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
  /** The subjects on which the investor gets e-mails. */
  notifications: NotificationCategoryFlags;
  push_notifications: NotificationCategoryFlags;
  push_notifications_enabled: boolean;
  push_notifications_available: boolean;
};

/**
 * Loads the profile, and removes from its bank details the `sms_id` by which their last change was confirmed. Otherwise
 * it would be sent as the confirmation of the next change.
 */
export async function apiProfileInfo() {
  const answer = await apiGetRequest<ApiResponse<ProfileInfo>>('/profile/info', {
    shape: {
      'data!': {
        'profile?': {},
        'credentials?': {},
        'security?': {},
        'notifications?': {},
        'push_notifications?': {},
      },
    },
  });
  delete (answer?.data?.credentials as { sms_id?: string } | undefined)?.sms_id;
  return answer;
}

/** Changes the bank account that withdrawn money goes to. */
export const apiProfileEdit = (values: BankCredentials & { sms_id?: SmsId }) =>
  apiPostRequest<ApiResponse>('/profile/credentials/edit', values);

export type NewPassword = { old_password: string; password: string; password_confirm: string };

/** Changes the password with which the investor signs in. */
export const apiPasswordEdit = (values: NewPassword & { sms_id?: SmsId }) =>
  apiPostRequest<ApiResponse>('/profile/password/edit', values);

/** Chooses whether the platform asks for a code by SMS at each sign-in. */
export const apiProfileEnableTwoFactor = ({
  enable_2fa,
  sms_id,
}: {
  enable_2fa: boolean;
  sms_id?: SmsId;
}) => apiPostRequest<ApiResponse>('/profile/security/2fa', { sms_id, enable: enable_2fa });

export const apiEmailEdit = (values: { email: string }) =>
  apiPostRequest<ApiResponse>('/profile/email/edit', values);

/** The choices for both channels. One that the profile lacks isn't sent either. */
export type NotificationSettings = {
  email?: NotificationCategoryFlags;
  push?: NotificationCategoryFlags;
};

export const apiNotificationsEdit = (values: NotificationSettings | { push_enabled: boolean }) =>
  apiPostRequest<ApiResponse>('/profile/notifications/edit/v2', values);

export type PushDevice = { device_token: string; device_name: string };

/** Sends this account's notifications to this phone. Every start registers the phone itself, by `src/api/app.ts`. */
export const apiProfileNotificationsAddPushDevice = (values: PushDevice) =>
  apiPostRequest<ApiResponse>('/profile/notifications/add_device', values);

export const apiProfileNotificationsUpdatePushDevice = (
  values: PushDevice & { last_token: string },
) => apiPostRequest<ApiResponse>('/profile/notifications/update_device_token', values);

/** Stops notifications to a phone. This request needs no access token, because the phone may no longer have one. */
export const apiProfileNotificationsRemovePushDevice = (values: { device_token: string }) =>
  apiPublicPostRequest<ApiResponse>('/profile/notifications/revoke_device', values);

/** An accepted upload has the ids of the stored documents, by the names of the form's parts. */
export type UploadAnswer = ApiResponse & {
  documents?: Readonly<Record<string, readonly number[]>>;
};

/** Uploads one file. `key` is the kind of document, and the name of the form's part. */
export const apiSimpleUpload = (file: LocalFile, key: string) =>
  apiUploadFiles<UploadAnswer>('/upload', [{ key, file }]);

/** How the value of a tariff's feature is shown. */
export enum ProfileTariffFeatureType {
  CHECK = 'check',
  PERCENT = 'percent',
  AMOUNT = 'amount',
  TEXT = 'text',
}

/** The values of a feature that a tariff has or hasn't. */
export enum ProfileTariffFeatureCheckValue {
  TRUE = 'True',
  FALSE = 'False',
}

export type ProfileTariffFeature = {
  type: OrNewer<ProfileTariffFeatureType>;
  title: string;
  value?: string | number | null;
  value_description?: string | null;
  hint?: string | null;
};

export type ProfileTariff = {
  /** The tariff's number, as an account has it as its `account_type`. */
  type: number;
  title?: string;
  /** The page with the full terms. */
  rules_url?: string | null;
  allow_activate?: boolean;
  /** How much money an account must have for the tariff, in roubles. */
  activation_amount?: number;
  /** All tariffs list the same features in the same order. */
  features: readonly ProfileTariffFeature[];
};

export const apiGetProfileTariffs = () =>
  apiGetRequest<ApiResponse<readonly ProfileTariff[]>>('/profile/tariffs/v2', {
    shape: { 'data?': [{ type: 0, features: [{ type: '', title: '' }] }] },
  });
