import { useEffect, useState } from 'react';
import { View } from 'react-native';

import type { StoryPreview } from '#/api/homeStories';
import { useClose } from '#/components/slides/SlidesShow/useClose';
import { useScreenFocus, type ScreenProps } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  registerStoriesActionFormHandler,
  registerStoriesSeenFormHandler,
  registerStoriesViewFormHandler,
  singleStoriesHandler,
  storiesHandler,
} from '#/state/stories';

import { StoriesScreen } from './StoriesScreen';
import { StorySkeleton } from './StorySkeleton';
import { storyStyles } from './styles';
import { follow, type Trail } from './trail';

const options = {
  selectors: { allStories: storiesHandler.selector },
  collections: {
    story: setupCollection(
      singleStoriesHandler,
      (_: object, { story_id }) => story_id as number | undefined,
    ),
  },
  dispatch: {
    registerSeen: registerStoriesSeenFormHandler.submit,
    registerAction: registerStoriesActionFormHandler.submit,
    registerView: registerStoriesViewFormHandler.submit,
    fetchStoryDetails: singleStoriesHandler.fetch,
  },
} satisfies ConnectOptions;

type Stories = readonly StoryPreview[];

const NO_STORIES: Stories = [];

/**
 * The list as it was when the viewer opened. It is loaded again after each story, and by then the stories that the
 * investor has seen may have other places.
 */
function useFirstList(latest: Stories | null): Stories {
  const [first, setFirst] = useState(latest ?? NO_STORIES);
  if (first.length === 0 && latest && latest.length > 0) {
    setFirst(latest);
  }
  return first;
}

function Container(props: ScreenProps<'stories'> & BoundProps<typeof options>) {
  const { navigation, route, story, load, registerSeen, registerAction, registerView } = props;
  const { fetchStoryDetails } = props;
  const { story_id: id, slides_count: slidesCount } = route.params;
  const stories = useFirstList(props.allStories);
  const isInFront = useScreenFocus();
  const close = useClose();

  const [trail, setTrail] = useState<Trail>({ id, story, from: 0 });
  const current = follow(trail, { id, story, ids: stories.map((one) => one.id) });
  if (current !== trail) {
    setTrail(current);
  }

  const shownId = story?.id;
  const index = stories.findIndex((one) => one.id === shownId);
  useEffect(() => {
    if (shownId !== undefined) {
      registerSeen(shownId);
    }
  }, [shownId, registerSeen]);
  useEffect(() => {
    if (index >= 0) {
      [stories[index + 1], stories[index - 1]].forEach(
        (neighbour) => neighbour && fetchStoryDetails(neighbour.id),
      );
    }
  }, [index, stories, fetchStoryDetails]);

  function page(step: 1 | -1) {
    // A story that isn't in the list has no neighbours. The investor closes it themselves.
    if (index < 0) {
      return;
    }
    const next = stories[index + step];
    if (next) {
      navigation.setParams({ story_id: next.id, slides_count: next.slides_count });
    } else {
      close();
    }
  }

  const shown = current.story ? (
    <StoriesScreen
      key={current.id}
      story={current.story}
      initialOffset={current.from}
      offset={0}
      paused={!isInFront}
      onView={(slide_id) => registerView({ id, slide_id })}
      onAction={(slide_id) => registerAction({ id, slide_id })}
      onStoryNextNavigate={() => page(1)}
      onStoryPrevNavigate={() => page(-1)}
    />
  ) : (
    <StorySkeleton
      key={`loading ${current.id}`}
      slidesCount={slidesCount}
      initialOffset={current.from}
      onRetry={load.state === 'failed' ? load.reload : undefined}
    />
  );
  const left = current.left && (
    <StoriesScreen
      key={current.left.story.id}
      story={current.left.story}
      offset={current.left.place}
      paused
    />
  );
  return (
    <View style={storyStyles.screen}>
      {/* One list with keys, so that a story that the investor comes back to goes on where they left it. */}
      {current.left?.place === 1 ? [shown, left] : [left, shown]}
    </View>
  );
}

/** Shows stories one after another, each with its slides. */
export const StoriesScreenContainer = connectFunctionalComponent(Container, options);
