import { isAccessDenied } from '#/state/framework/loading/apiErrors';
import type { OrNewer } from '#/utils/orNewer';

import { UnauthorizedRequestError } from './client/errors';
import { apiGetRequest, apiPostRequest, type ApiResponse, type Path } from './client/request';
import { useRouteTemplate } from './client/route';
import { SessionEndedError } from './client/session';
import type { AppRouteItem } from './homeSearch';

/** A story as the home screen lists it. Pictures are whole addresses, or paths on the platform's site. */
export type StoryPreview = {
  id: number;
  title?: string;
  preview_image_url?: string;
  dark_preview_image_url?: string;
  /** True once the platform knows that this account has seen the story. */
  seen?: boolean;
  slides_count?: number;
};

export enum StoriesReactions {
  NONE = 'none',
  LIKE = 'like',
  DISLIKE = 'dislike',
}

/** Where the text of a slide stands. */
export enum SlideAlignmentType {
  START = 'start',
  CENTER = 'center',
  END = 'end',
}

export type StorySlide = {
  slide_id: number;
  image_url?: string;
  duration_seconds?: number | null;
  title?: string;
  /** The text is written in HTML. */
  content?: string;
  vertical_alignment?: OrNewer<SlideAlignmentType>;
  /** The slide's button. It is left out if it has no title. */
  route?: Partial<AppRouteItem> | null;
};

export type StoryDetails = {
  id: number;
  reaction?: OrNewer<StoriesReactions>;
  slides: readonly StorySlide[];
};

export const apiGetStories = () =>
  apiGetRequest<ApiResponse<readonly StoryPreview[]>>('/stories', {
    shape: { 'data?': [{ id: 0 }] },
  });

export const apiGetStoriesDetailsInfo = (id: number) =>
  apiGetRequest<ApiResponse<StoryDetails>>(
    useRouteTemplate('/stories/{id}?platform=mobile', { id }),
    {
      shape: { 'data?': { id: 0, slides: [{ slide_id: 0 }] } },
    },
  );

const isSignedOut = (error: unknown) =>
  error instanceof UnauthorizedRequestError ||
  error instanceof SessionEndedError ||
  isAccessDenied(error);

/**
 * Sends what the platform wants to know about a story. The investor hasn't asked for that, so a failure must not disturb
 * them: it is a mere answer, unless the investor has been signed out.
 */
async function post(path: Path, body: object): Promise<ApiResponse | undefined> {
  try {
    return await apiPostRequest<ApiResponse>(path, body);
  } catch (error) {
    if (isSignedOut(error)) {
      throw error;
    }
    return { status: 'error', error: error instanceof Error ? error.message : undefined };
  }
}

export const apiPostStoriesSeen = (id: number) =>
  post(useRouteTemplate('/stories/{id}/seen', { id }), {});

type Slide = { slide_id: number };

/** Tells the platform that a slide was shown to its end. */
export const apiPostStoriesView = (id: number, body: Slide) =>
  post(useRouteTemplate('/stories/{id}/view', { id }), body);

/** Tells the platform that the investor has pressed a slide's button. */
export const apiPostStoriesAction = (id: number, body: Slide) =>
  post(useRouteTemplate('/stories/{id}/action', { id }), body);

export const apiPostStoriesReaction = (id: number, body: Slide & { reaction: StoriesReactions }) =>
  post(useRouteTemplate('/stories/{id}/add_reaction', { id }), body);

export const apiPostStoriesShare = (id: number, body: Slide) =>
  post(useRouteTemplate('/stories/{id}/share', { id }), body);
