import { apiGetRequest, apiPublicGetRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';

/** An article as lists show it. Title and description may have character references, such as "&laquo;". */
export type NewsEntry = {
  post_id: number;
  /** The article's name in its address on the web site. */
  id?: string;
  url?: string;
  title?: string;
  /** The text is written in HTML. */
  description?: string;
  preview_url?: string;
  date?: string;
  category?: { id: number; url: string; title: string };
};

export type NewsDetails = NewsEntry & {
  /** The text is written in HTML. */
  content?: string;
  featured_button_text?: string;
  featured_button_url?: string;
  /** Further articles. */
  recommendations?: readonly NewsEntry[];
};

export type VideoEntry = {
  title: string;
  image_preview_url: string;
  url: string;
  /** A date such as "05.12.2026". */
  date: string;
};

export const apiGetPublicNewsV1 = () =>
  apiPublicGetRequest<ApiResponse<readonly NewsEntry[]>>('~/api/news/v1', {
    shape: { 'data?': [{ post_id: 0 }] },
  });

/** Loads an article. Some of them are for signed-in investors only. */
export const apiGetPublicSingleNewsV1 = (post_id: number) =>
  apiGetRequest<ApiResponse<NewsDetails>>(
    useRouteTemplate('~/api/news/{post_id}/v1', { post_id }),
    {
      shape: {
        'data?': {
          post_id: 0,
          'content?': '',
          'featured_button_url?': '',
          'recommendations?': [{ post_id: 0 }],
        },
      },
    },
  );

export const apiGetPublicVideo = () =>
  apiPublicGetRequest<ApiResponse<readonly VideoEntry[]>>('~/api/videos/v1', {
    shape: { 'data?': [{}] },
  });
