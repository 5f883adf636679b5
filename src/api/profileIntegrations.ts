import type { OrNewer } from '#/utils/orNewer';

import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import type { SmsId } from './signIn';

// Outside services, such as trackers of investments, that may read an account's operations with a token.

/** Whether a service may read the account. It is "waiting" until the service has used its token for the first time. */
export enum IntegrationStatusType {
  NONE = 'none',
  WAITING = 'waiting',
  ACTIVE = 'active',
}

export type Integration = {
  id: string;
  /** The service's web page. */
  url: string;
  title: string;
  /** The address of its picture, or a path on the platform's web host. */
  icon?: string | null;
  status: OrNewer<IntegrationStatusType>;
  last_usage_date?: string | null;
};

export type IntegrationToken = { token: string };

/** The one service that the app doesn't offer, although the platform lists it. */
const HIDDEN_INTEGRATION = 'c2e82cc0-cd6c-4f33-8171-9015fb637e3a';

export async function apiGetIntegrations() {
  const answer = await apiGetRequest<ApiResponse<readonly Integration[]>>('/integrations', {
    shape: { 'data?': [{ id: '', title: '' }] },
  });
  return answer?.status === 'OK' && answer.data
    ? { status: answer.status, data: answer.data.filter(({ id }) => id !== HIDDEN_INTEGRATION) }
    : answer;
}

/** Makes a token with which a service may read the account. No other request ever gives this token again. */
export const apiPostIntegrationsToken = ({
  integrationId,
  sms_id,
}: {
  integrationId: string;
  sms_id?: SmsId;
}) =>
  apiPostRequest<ApiResponse<IntegrationToken>>(
    useRouteTemplate('/integrations/{integrationId}/token', { integrationId }),
    { sms_id },
  );

export const apiPostIntegrationsDeleteToken = (integrationId: string) =>
  apiPostRequest<ApiResponse>(
    useRouteTemplate('/integrations/{integrationId}/token/delete', { integrationId }),
    {},
  );
