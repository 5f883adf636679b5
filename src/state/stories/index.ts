import { isUnanswered } from '#/api/client/errors';
import { SessionEndedError } from '#/api/client/session';
import {
  apiGetStories,
  apiGetStoriesDetailsInfo,
  apiPostStoriesAction,
  apiPostStoriesReaction,
  apiPostStoriesSeen,
  apiPostStoriesShare,
  apiPostStoriesView,
  type StoriesReactions,
} from '#/api/homeStories';
import { log } from '#/log';
import { prefetchPictures } from '#/platform/prefetchPictures';
import { share } from '#/platform/share';
import { completeAddress } from '#/utils/platformAddress';

import {
  assembleDuck,
  call,
  collectionApiHandler,
  collectionItem,
  onEvery,
  select,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

export const PREFIX = 'stories';

type Answer = Awaited<ReturnType<typeof apiGetStories>>;

/** True if the screen shows stories, also while they are loaded again after a global reset. */
const hasStories = (state: StoreState): boolean =>
  (storiesHandler.selector(storiesHandler.showLast(state)) ?? []).length > 0;

/** Loads the stories. The app can do without them, so a failure never shows: the investor keeps the stories, or has none. */
function* loadStories(): Step<(Answer & { isLost?: boolean }) | undefined> {
  try {
    return yield* call(apiGetStories);
  } catch (error) {
    if (error instanceof SessionEndedError) {
      throw error;
    }
    // Without a connection, the app asks again every minute, and that isn't worth an error each time.
    const write = (yield* select(storiesHandler.isLost)) ? log.warning : log.error;
    write('[stories] The list of stories could not be loaded', error);
    const isLost = isUnanswered(error);
    if (yield* select(hasStories)) {
      return isLost ? undefined : { status: 'error' };
    }
    return { status: 'OK', data: [], isLost };
  }
}

export const storiesHandler = simpleApiHandler(PREFIX, 'stories', loadStories, {
  outlivesOperations: true,
});

/** The slides of each story, by the story's id. */
export const singleStoriesHandler = collectionApiHandler(
  PREFIX,
  'stories_single',
  apiGetStoriesDetailsInfo,
);

/** Loads the pictures of a story's slides, so that they appear at once when the investor comes to them. */
function* prefetchSlides({ source }: { source: number }): Step {
  const story = (yield* select(singleStoriesHandler.selector))[source];
  prefetchPictures(
    (story?.slides ?? []).flatMap(({ image_url: url }) => (url ? [completeAddress(url)] : [])),
  );
}

type Slide = { id: number; slide_id: number };

/** Tells the platform that the investor has seen a story. Its tile then loses the mark of a new one. */
export const registerStoriesSeenFormHandler = simpleFormHandler(
  PREFIX,
  'register_stories_seen',
  apiPostStoriesSeen,
  { onSuccessUpdate: [storiesHandler], isInBackground: true },
);

export const registerStoriesViewFormHandler = simpleFormHandler(
  PREFIX,
  'register_stories_view',
  ({ id, slide_id }: Slide) => apiPostStoriesView(id, { slide_id }),
  { isInBackground: true },
);

export const registerStoriesActionFormHandler = simpleFormHandler(
  PREFIX,
  'register_stories_action',
  ({ id, slide_id }: Slide) => apiPostStoriesAction(id, { slide_id }),
  { isInBackground: true },
);

export const registerStoriesReactionFormHandler = simpleFormHandler(
  PREFIX,
  'register_stories_reaction',
  ({ id, slide_id, reaction }: Slide & { reaction: StoriesReactions }) =>
    apiPostStoriesReaction(id, { slide_id, reaction }),
  { onSuccessUpdate: ({ id }) => [collectionItem(singleStoriesHandler, id)] },
);

/**
 * Opens the phone's list of apps to share a slide with, once the platform knows of it. An investor who has gone on to
 * another screen isn't disturbed there.
 */
export const registerStoriesShareFormHandler = simpleFormHandler(
  PREFIX,
  'register_stories_share',
  ({ id, slide_id }: Slide & { content?: string; title?: string }) =>
    apiPostStoriesShare(id, { slide_id }),
  {
    moveOn: (_, { content = '', title = '' }) =>
      share({ message: content, title, dialogTitle: 'Поделиться новостью', subject: title }),
  },
);

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    storiesHandler,
    singleStoriesHandler,
    registerStoriesSeenFormHandler,
    registerStoriesViewFormHandler,
    registerStoriesActionFormHandler,
    registerStoriesReactionFormHandler,
    registerStoriesShareFormHandler,
  ],
  onEvery(singleStoriesHandler.FETCH_DONE, prefetchSlides),
);
