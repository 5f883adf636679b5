import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';

export type AccountManager = {
  name: string;
  phone?: string;
  email?: string;
  telegram_username?: string;
  /** An address, or the picture itself. */
  image_url?: string;
  /** Whom this manager stands in for. */
  substitute_to?: unknown;
};

export const apiAccountManager = () =>
  apiGetRequest<ApiResponse<AccountManager>>('/account/manager');

/** Signs the investor up to an outside service; the address leads there, signed in. */
export const apiAccountSsoSignUp = (service: string) =>
  apiPostRequest<ApiResponse<{ url?: string }>>(
    useRouteTemplate('/account/sso/{service}', { service }),
    {},
  );
