import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';

export type AccountManager = {
  name: string;
  phone?: string;
  email?: string;
  telegram_username?: string;
  /** The address of the manager's photo, or the photo itself as a "data:" address. */
  image_url?: string;
  /** Present if this manager stands in for the investor's own one. */
  substitute_to?: unknown;
};

export const apiAccountManager = () =>
  apiGetRequest<ApiResponse<AccountManager>>('/account/manager', { shape: { 'data?': {} } });

/** Signs the investor up to an outside service. The answer's address opens the service, already signed in. */
export const apiAccountSsoSignUp = (service: string) =>
  apiPostRequest<ApiResponse<{ url?: string }>>(
    useRouteTemplate('/account/sso/{service}', { service }),
    {},
  );

/** A question that investors often ask, and its answer: plain text with line breaks. */
export type FaqItem = { id: number; title: string; description: string };

type ListQuery = { resolveUrl(path: string): string };

/** Loads the answers to frequent questions. With a query, only those that it finds. */
export const apiProfileFaqList = (query?: ListQuery) =>
  apiGetRequest<ApiResponse<readonly FaqItem[]>>(
    query ? query.resolveUrl('/profile/faq') : '/profile/faq',
    { shape: { 'data?': [{ id: 0, title: '' }] } },
  );
