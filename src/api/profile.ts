import {
  apiGetRequest,
  apiPostRequest,
  apiPublicPostRequest,
  type ApiResponse,
} from './client/request';

export type ProfilePersonalData = { public_id: number; name: string; email: string; phone: string };

export type ProfileInfo = { profile: ProfilePersonalData };

export const apiProfileInfo = () => apiGetRequest<ApiResponse<ProfileInfo>>('/profile/info');

export const apiEmailEdit = (values: { email: string }) =>
  apiPostRequest<ApiResponse>('/profile/email/edit', values);

/** Asks without the access token: the phone may have none any more. */
export const apiProfileNotificationsRemovePushDevice = (values: { device_token: string }) =>
  apiPublicPostRequest<ApiResponse>('/profile/notifications/revoke_device', values);
